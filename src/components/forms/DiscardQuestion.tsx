import { Pressable, View } from 'react-native'
import { Overlay } from '@/components/notices/Overlay'
import { QuestionCards } from '@/components/notices/QuestionCards'
import { IS_IOS } from '@/components/primitives/IS_IOS'
import { translate } from '@/i18n/translate'

type DiscardQuestionProps = { isOpen: boolean; onDiscard: () => void; onStay: () => void }

// On an iPhone the form beneath closes at the same moment. If the question were still fading out, no form would open again.
const animation = IS_IOS ? 'none' : 'fade'

/** Asks whether a form may be left without saving it. */
export const DiscardQuestion = ({ isOpen, onDiscard, onStay }: DiscardQuestionProps) => (
  <Overlay label={translate('DiscardChanges')} isOpen={isOpen} animationType={animation} onClose={onStay}>
    <View style={{ flex: 1, justifyContent: 'flex-end' }}>
      <Pressable
        aria-hidden
        tabIndex={-1}
        onPress={onStay}
        style={{ position: 'absolute', inset: 0, backgroundColor: 'rgba(0, 0, 0, 0.5)' }}
      />
      <QuestionCards
        question={translate('CollectionChangesConfirmation').trim()}
        action={translate('DiscardChanges')}
        onConfirm={onDiscard}
        onCancel={onStay}
      />
    </View>
  </Overlay>
)
