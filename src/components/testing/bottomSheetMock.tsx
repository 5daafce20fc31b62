import type { BottomSheetModalProps } from '@gorhom/bottom-sheet'
import { useImperativeHandle, useState, type ReactNode, type Ref } from 'react'

export {
  FlatList as BottomSheetFlatList,
  ScrollView as BottomSheetScrollView,
  TextInput as BottomSheetTextInput,
  View as BottomSheetView,
} from 'react-native'

export const BottomSheetModalProvider = ({ children }: { children: ReactNode }) => children

type Props = Pick<BottomSheetModalProps, 'onDismiss'> & {
  ref?: Ref<{ present: () => void; dismiss: () => void }>
  children: ReactNode
}

/** A sheet that opens and closes at once. */
export function BottomSheetModal({ ref, children, onDismiss }: Props) {
  const [isOpen, setOpen] = useState(false)
  useImperativeHandle(ref, () => ({
    present: () => setOpen(true),
    dismiss: () => {
      setOpen(false)
      onDismiss?.()
    },
  }))
  return isOpen && children
}
