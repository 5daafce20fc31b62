import {
  BottomSheetBackdrop,
  BottomSheetModal,
  type BottomSheetBackdropProps,
  type BottomSheetBackgroundProps,
  type BottomSheetModalProps,
} from '@gorhom/bottom-sheet'
import { useEffect, useImperativeHandle, useRef, useState, type Ref, type RefObject } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSideInsets } from '@/components/hooks/useSideInsets'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { InSheetHost } from './SheetHost'

export type BaseSheetHandle = Pick<BottomSheetModal, 'present' | 'dismiss'>

/** The bottom sheet under all others. It is created when it is first opened. */
export function BaseSheet({
  ref,
  onDismiss,
  ...props
}: BottomSheetModalProps & { ref?: Ref<BaseSheetHandle> }) {
  const sheet = useRef<BottomSheetModal>(null)
  const isOpen = useRef(false)
  const [isCreated, setCreated] = useState(false)

  const closed = () => {
    isOpen.current = false
    onDismiss?.()
  }

  useImperativeHandle(ref, () => ({
    present: () => {
      isOpen.current = true
      setCreated(true)
      sheet.current?.present()
    },
    dismiss: () => {
      // The library's sheet never opens again once it was dismissed while closed.
      if (!isOpen.current) return
      if (sheet.current) sheet.current.dismiss()
      else closed()
    },
  }))

  return (
    isCreated && (
      <InSheetHost>
        <HostedSheet {...props} sheet={sheet} isOpen={isOpen} onDismiss={closed} />
      </InSheetHost>
    )
  )
}

type HostedSheetProps = BottomSheetModalProps & {
  sheet: RefObject<BottomSheetModal | null>
  isOpen: RefObject<boolean>
}

/**
 * The library's sheet, without what it tells screen readers: it calls the whole sheet one slider, which hides what
 * is in it. The content says what it is.
 */
function HostedSheet({ sheet, isOpen, style, ...props }: HostedSheetProps) {
  const sides = useSideInsets()
  useEffect(() => {
    if (isOpen.current) sheet.current?.present()
  }, [sheet, isOpen])

  return (
    <BottomSheetModal
      ref={sheet}
      accessible={false}
      accessibilityRole={null}
      accessibilityLabel={null}
      backdropComponent={SheetBackdrop}
      backgroundComponent={Background}
      style={[sides, style]}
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
