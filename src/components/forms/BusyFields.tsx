import { createContext, type ReactNode } from 'react'
import { Platform, View, type StyleProp, type ViewStyle } from 'react-native'
import { useDeliberatePress } from '@/components/hooks/useDeliberatePress'
import { NoticeLine } from '@/components/notices/NoticeLine'
import { translate } from '@/i18n/translate'

/** Whether the surrounding fields are being sent. */
export const BusyContext = createContext(false)

type BusyFieldsProps = {
  isBusy: boolean
  /** For a form that edits a record: the `discard` of `useFormDraft`. While it is given, a notice says that changes are unsaved. */
  discard?: () => void
  style?: StyleProp<ViewStyle>
  children: ReactNode
}

/** Holds the fields of a form. While they are being sent, they can't be changed and look disabled. */
export const BusyFields = ({ isBusy, discard, style, children }: BusyFieldsProps) => (
  <BusyContext value={isBusy}>
    <View
      // Android would read out the whole form before its first field.
      aria-busy={Platform.OS === 'web' ? isBusy : undefined}
      style={[style, isBusy && { opacity: 0.5, pointerEvents: 'none' }]}
    >
      {discard && <UnsavedNotice discard={discard} />}
      {children}
    </View>
  </BusyContext>
)

const UnsavedNotice = ({ discard }: { discard: () => void }) => (
  <NoticeLine
    message="Your last changes may not have been saved."
    action={translate('DiscardChanges')}
    onPress={useDeliberatePress(discard)}
  />
)
