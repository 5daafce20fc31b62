/** The text input with which a bottom sheet follows the keyboard. */
export { BottomSheetTextInput as SheetTextInput } from '@gorhom/bottom-sheet'
