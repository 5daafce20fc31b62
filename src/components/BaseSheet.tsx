import {
  BottomSheetBackdrop,
  BottomSheetModal,
  type BottomSheetBackdropProps,
  type BottomSheetBackgroundProps,
  type BottomSheetModalProps,
} from '@gorhom/bottom-sheet'
import type { Ref } from 'react'
import { StyleSheet, View } from 'react-native'
import { useThemeColors } from './hooks/useThemeColors'

/**
 * The bottom sheet under all others. It takes back what the library tells screen readers (that the whole sheet is
 * one slider), which hides what is in it; the content says what it is.
 */
export function BaseSheet(props: BottomSheetModalProps & { ref?: Ref<BottomSheetModal> }) {
  return (
    <BottomSheetModal
      accessible={false}
      accessibilityRole={null}
      accessibilityLabel={null}
      backdropComponent={SheetBackdrop}
      backgroundComponent={Background}
      {...props}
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
