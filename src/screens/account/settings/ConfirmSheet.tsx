import { BottomSheetScrollView } from '@gorhom/bottom-sheet'
import type { RefObject } from 'react'
import { View } from 'react-native'
import { QuestionCards } from '@/components/notices/QuestionCards'
import { BaseSheet } from '@/components/sheets/BaseSheet'
import type { SheetHandle } from '@/components/sheets/Sheet'
import { useSheetKeys } from '@/components/sheets/useSheetKeys'

type Question = { question: string; action: string; onConfirm: () => void }

/** Asks before something that can't be undone. Either answer closes it. */
export const ConfirmSheet = ({ ref, ...question }: Question & { ref: RefObject<SheetHandle | null> }) => (
  <BaseSheet ref={ref} handleComponent={null} backgroundStyle={{ backgroundColor: 'transparent' }}>
    <Content {...question} close={() => ref.current?.close()} />
  </BaseSheet>
)

function Content({ question, action, onConfirm, close }: Question & { close: () => void }) {
  const frame = useSheetKeys(close)
  const confirm = () => {
    close()
    onConfirm()
  }
  return (
    <BottomSheetScrollView>
      <View ref={frame} role="alertdialog" aria-modal aria-label={question} accessibilityViewIsModal>
        <QuestionCards question={question} action={action} onConfirm={confirm} onCancel={close} />
      </View>
    </BottomSheetScrollView>
  )
}
