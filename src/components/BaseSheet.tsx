import {
  BottomSheetBackdrop,
  BottomSheetModal,
  type BottomSheetBackdropProps,
  type BottomSheetBackgroundProps,
  type BottomSheetModalProps,
} from '@gorhom/bottom-sheet'
import { useImperativeHandle, useRef, type Ref } from 'react'
import { StyleSheet, View } from 'react-native'
import { useThemeColors } from './hooks/useThemeColors'

export type BaseSheetHandle = Pick<BottomSheetModal, 'present' | 'dismiss'>

/**
 * The bottom sheet under all others. It takes back what the library tells screen readers (that the whole sheet is
 * one slider), which hides what is in it; the content says what it is.
 */
export function BaseSheet({
  ref,
  onDismiss,
  ...props
}: BottomSheetModalProps & { ref?: Ref<BaseSheetHandle> }) {
  const sheet = useRef<BottomSheetModal>(null)
  const isOpen = useRef(false)

  useImperativeHandle(ref, () => ({
    present: () => {
      isOpen.current = true
      sheet.current?.present()
    },
    // The library's sheet never opens again once it was dismissed while closed.
    dismiss: () => {
      if (isOpen.current) sheet.current?.dismiss()
    },
  }))

  return (
    <BottomSheetModal
      ref={sheet}
      accessible={false}
      accessibilityRole={null}
      accessibilityLabel={null}
      backdropComponent={SheetBackdrop}
      backgroundComponent={Background}
      {...props}
      onDismiss={() => {
        isOpen.current = false
        onDismiss?.()
      }}
    />
  )
}

/** Dims the app behind an open sheet; a tap on it closes the sheet. */
export const SheetBackdrop = (props: BottomSheetBackdropProps) => (
  <BottomSheetBackdrop {...props} appearsOnIndex={0} disappearsOnIndex={-1} />
)

function Background({ style, pointerEvents }: BottomSheetBackgroundProps) {
  const { backgroundDefault } = useThemeColors()
  return (
    <View
      style={[
        StyleSheet.absoluteFill,
        {
          borderTopStartRadius: 16,
          borderTopEndRadius: 16,
          backgroundColor: backgroundDefault,
          pointerEvents,
        },
        style,
      ]}
    />
  )
}
