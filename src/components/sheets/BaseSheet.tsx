import {
  BottomSheetModal,
  useBottomSheet,
  useBottomSheetInternal,
  type BottomSheetBackdropProps,
  type BottomSheetBackgroundProps,
  type BottomSheetModalProps,
} from '@gorhom/bottom-sheet'
import { NavigationContext } from '@react-navigation/native'
import {
  use,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
  useState,
  useSyncExternalStore,
  type ReactNode,
  type Ref,
} from 'react'
import { Keyboard, Platform, Pressable, StyleSheet, View } from 'react-native'
import Animated, { useAnimatedReaction, useAnimatedStyle } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { useOrientation } from '@/components/hooks/useOrientation'
import { useSideInsets } from '@/components/hooks/useSideInsets'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { SectionBoundary } from '@/components/loading/SectionBoundary'
import { Inert } from '@/components/routing/Inert'
import { translate } from '@/i18n/translate'
import { coverApp } from './BeneathSheets'
import { SheetClosingContext } from './SheetClosingContext'
import { createSheetControl, type SheetControl } from './sheetControl'
import type { SheetHandle } from './Sheet'
import { SheetPortal } from './SheetHost'

type BaseSheetProps = Omit<BottomSheetModalProps, 'children' | 'onChange' | 'onDismiss' | 'onClose'> & {
  children: ReactNode
  onOpen?: () => void
  /** The sheet has slid away. */
  onClose?: () => void
  /** For a card whose `bottomInset` depends on the window: the library does not update it while the sheet is open. */
  closesOnTurn?: boolean
}

/** The bottom sheet on which all others are based. It is created when first opened, and closes when its screen is left. */
export function BaseSheet({
  ref,
  onOpen,
  onClose,
  children,
  ...props
}: BaseSheetProps & { ref?: Ref<SheetHandle> }) {
  const [control] = useState(createSheetControl)
  const [isCreated, setCreated] = useState(false)
  const [failure, setFailure] = useState<{ error: unknown }>()
  const screen = use(NavigationContext)

  const close = () => {
    if (control.close()) onClose?.()
  }
  const screenLeft = useEffectEvent(close)
  useEffect(() => screen?.addListener('blur', () => screenLeft()), [screen])

  useImperativeHandle(ref, () => ({
    open: () => {
      // A phone's keyboard would stay, and cover the sheet.
      Keyboard.dismiss()
      setCreated(true)
      control.open()
      onOpen?.()
    },
    close,
  }))

  const gone = () => {
    if (control.gone()) onClose?.()
  }

  // The sheet is rendered outside its page, so its errors are thrown again here, where the page's boundary catches them.
  if (failure) throw failure.error
  return (
    isCreated && (
      <SheetPortal>
        <HostedSheet {...props} control={control} onClose={gone}>
          <SectionBoundary name="BaseSheet|draw" onFailure={(error) => setFailure({ error })}>
            {children}
          </SectionBoundary>
        </HostedSheet>
      </SheetPortal>
    )
  )
}

/**
 * The library's sheet, without its accessibility props. They would make the whole sheet one slider for screen readers, and
 * hide its content. The content says what it is.
 */
function HostedSheet({
  control,
  children,
  style,
  closesOnTurn,
  onClose,
  ...props
}: BaseSheetProps & { control: SheetControl }) {
  const sides = useSideInsets()
  const sheet = useRef<BottomSheetModal>(null)

  useEffect(() => {
    control.attach({ present: () => sheet.current?.present(), dismiss: () => sheet.current?.dismiss() })
    if (control.isOpen()) sheet.current?.present()
    return () => control.attach(null)
  }, [control])
  // A sheet that unmounts before it has moved would stay open for good. Any later than here, it can't be dismissed any more.
  useLayoutEffect(() => () => sheet.current?.dismiss(), [])

  const orientation = useOrientation()
  const lastOrientation = useRef(orientation)
  useEffect(() => {
    if (closesOnTurn && orientation !== lastOrientation.current) control.close()
    lastOrientation.current = orientation
  }, [closesOnTurn, control, orientation])

  return (
    <BottomSheetModal
      ref={sheet}
      accessible={false}
      accessibilityRole={null}
      accessibilityLabel={null}
      backdropComponent={SheetBackdrop}
      backgroundComponent={Background}
      style={[sides, style]}
      onDismiss={onClose}
      // On Android the sheet would also follow short and sideways drags, and take them from what scrolls in it.
      activeOffsetY={Platform.OS === 'android' ? [-10, 10] : undefined}
      {...props}
    >
      <Content control={control}>{children}</Content>
    </BottomSheetModal>
  )
}

/** A closed sheet takes no more taps or keys while it slides away, so one opening gives one choice. */
function Content({ control, children }: { control: SheetControl; children: ReactNode }) {
  const isClosing = !useSyncExternalStore(control.subscribe, control.isOpen)
  useEffect(() => (isClosing ? undefined : coverApp()), [isClosing])

  return (
    <SheetClosingContext value={isClosing}>
      <Inert isActive={isClosing}>{children}</Inert>
    </SheetClosingContext>
  )
}

/**
 * Dims the app behind an open sheet; a tap on it closes the sheet. Unlike the library's own, it takes no more taps while
 * the sheet slides away: they are for the page.
 */
export function SheetBackdrop({
  animatedIndex,
  opacity = 0.6,
}: BottomSheetBackdropProps & { opacity?: number }) {
  const { close } = useBottomSheet()
  const { animatedAnimationState } = useBottomSheetInternal()
  const [isClosing, setClosing] = useState(false)
  useAnimatedReaction(
    () => animatedAnimationState.get().nextIndex === -1,
    (closes, before) => {
      if (closes !== before) scheduleOnRN(setClosing, closes)
    },
  )
  const dimmed = useAnimatedStyle(() => ({
    opacity: opacity * Math.min(Math.max(animatedIndex.get() + 1, 0), 1),
  }))

  return (
    <Animated.View
      style={[
        StyleSheet.absoluteFill,
        { backgroundColor: 'black', pointerEvents: isClosing ? 'none' : 'auto' },
        dimmed,
      ]}
    >
      <Pressable
        role="button"
        aria-label={translate('Dismiss')}
        // Otherwise TalkBack begins here, and not in the sheet. Its users close the sheet with Back.
        importantForAccessibility="no"
        tabIndex={-1}
        onPress={() => close()}
        // VoiceOver would tap on its middle, where the sheet may lie.
        onAccessibilityTap={() => close()}
        style={StyleSheet.absoluteFill}
      />
    </Animated.View>
  )
}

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
