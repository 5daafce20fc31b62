import { BottomSheetScrollView } from '@gorhom/bottom-sheet'
import type { ReactNode, RefObject } from 'react'
import { View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { BaseSheet } from './BaseSheet'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { SheetHeader } from './SheetHeader'
import { useSheetKeys } from './useSheetKeys'

export type SheetHandle = { open: () => void; close: () => void }

type SheetProps = {
  ref: RefObject<SheetHandle | null>
  title: string
  /** Fills the screen and scrolls; otherwise the sheet is as high as its content. */
  isFull?: boolean
  /** With `isFull`: the part of the screen that it fills. */
  height?: `${number}%`
  /** Pulling it down does not close it. */
  staysOnDrag?: boolean
  /** For content that brings its own scroll view, or its own header with a close button. */
  hasOwnScrolling?: boolean
  hasOwnHeader?: boolean
  closeTestID?: string
  children: ReactNode
  /** Stays at the bottom. */
  footer?: ReactNode
  onOpen?: () => void
  onClose?: () => void
  /** The header's close button was pressed; a drag or a tap outside does not count. */
  onCancel?: () => void
}

/** A bottom sheet over the whole app. What it holds is drawn only while it is open. */
export function Sheet({
  ref,
  isFull = false,
  height = '100%',
  staysOnDrag,
  onOpen,
  onClose,
  ...content
}: SheetProps) {
  const { top } = useSafeAreaInsets()
  return (
    <BaseSheet
      ref={ref}
      snapPoints={isFull ? [height] : undefined}
      enableDynamicSizing={!isFull}
      enablePanDownToClose={!staysOnDrag}
      topInset={top}
      handleComponent={DragBar}
      onOpen={onOpen}
      onClose={onClose}
    >
      <SheetFrame {...content} isFull={isFull} close={() => ref.current?.close()} />
    </BaseSheet>
  )
}

type SheetFrameProps = Omit<SheetProps, 'ref' | 'onOpen' | 'onClose'> & { close: () => void }

function SheetFrame({
  title,
  isFull,
  hasOwnScrolling,
  hasOwnHeader,
  closeTestID,
  children,
  footer,
  onCancel,
  close,
}: SheetFrameProps) {
  const colors = useThemeColors()
  const { bottom } = useSafeAreaInsets()
  const frame = useSheetKeys(close)
  const cancel = () => {
    onCancel?.()
    close()
  }
  const content = (
    <View
      ref={frame}
      role="dialog"
      aria-modal
      aria-label={title}
      accessibilityViewIsModal
      style={[{ paddingBottom: bottom }, isFull && { flex: 1 }]}
    >
      {!hasOwnHeader && <SheetHeader title={title} onClose={cancel} closeTestID={closeTestID} />}
      {isFull && !hasOwnScrolling ? (
        // Focusable, so that the keyboard can scroll it even if it contains nothing to press.
        <BottomSheetScrollView tabIndex={0} style={{ flex: 1 }}>
          {children}
        </BottomSheetScrollView>
      ) : (
        children
      )}
      {footer && (
        <View style={{ padding: 12, borderTopWidth: 1, borderColor: colors.borderLight }}>{footer}</View>
      )}
    </View>
  )
  // With large text even a short sheet may be taller than the screen.
  return isFull ? content : <BottomSheetScrollView>{content}</BottomSheetScrollView>
}

const DragBar = () => {
  const colors = useThemeColors()
  return (
    <View aria-hidden style={{ alignItems: 'center', paddingTop: 8 }}>
      <View style={{ width: 32, height: 4, borderRadius: 2, backgroundColor: colors.borderMedium }} />
    </View>
  )
}
