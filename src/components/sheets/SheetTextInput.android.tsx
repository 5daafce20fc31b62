import { BottomSheetTextInput } from '@gorhom/bottom-sheet'
import type { TextInputProps } from 'react-native'

const ownTouches = { enabled: false }

/** A finger that scrolls the text must not pull the sheet along, so the gesture package leaves the field alone. */
export const SheetTextInput = (props: TextInputProps) => <BottomSheetTextInput {...props} {...ownTouches} />
