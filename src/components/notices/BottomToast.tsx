import { useEffect, useEffectEvent } from 'react'
import { View, type StyleProp, type ViewStyle } from 'react-native'
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { CheckNewIcon, ExclamationNewIcon } from '@/icons'
import { colors } from '@/theme/colors'
import { announce } from '@/components/primitives/accessibilityProps'
import { joined } from '@/utils/joined'
import { CloseButton } from '@/components/buttons/CloseButton'
import { RingedIcon } from './RingedIcon'
import { Text } from '@/components/primitives/Text'

const SLIDE = { duration: 350 }
const BELOW = 80

const looks = {
  success: {
    ink: 'green58661C',
    ground: 'EEF1E2',
    icon: <CheckNewIcon width={14} height={14} color={colors.green58661C} />,
  },
  error: {
    ink: 'redBE3723',
    ground: 'redFFF2EF',
    icon: <ExclamationNewIcon width={24} height={24} color={colors.redBE3723} />,
  },
} as const

type BottomToastProps = {
  message: string
  /** Anything but "success" looks like an error. */
  variant?: string
  /** Shown below the message. */
  reason?: string
  /** Milliseconds until it closes by itself. */
  removeAfter?: number
  /** Despite its name, called whenever the toast has slid out; take it off the screen here. */
  onPress?: () => void
  wrapperStyle?: StyleProp<ViewStyle>
}

/** A short message that slides up at the bottom of a screen and goes away by itself. */
export function BottomToast({
  message,
  variant = 'success',
  reason,
  removeAfter,
  onPress,
  wrapperStyle,
}: BottomToastProps) {
  const { ink, ground, icon } = looks[variant === 'success' ? 'success' : 'error']
  const offset = useSharedValue(BELOW)
  const opacity = useSharedValue(0)

  const close = () => {
    const tell = () => onPress?.()
    opacity.set(withTiming(0, SLIDE))
    offset.set(
      withTiming(BELOW, SLIDE, (finished) => {
        if (finished) scheduleOnRN(tell)
      }),
    )
  }

  const closeLatest = useEffectEvent(close)
  const open = useEffectEvent(() => {
    announce(joined(', ', message, reason))
    offset.set(withTiming(0, SLIDE))
    opacity.set(withTiming(1, SLIDE))
    return setTimeout(() => closeLatest(), removeAfter || 3000)
  })

  useEffect(() => {
    const timer = open()
    return () => clearTimeout(timer)
  }, [])

  const moving = useAnimatedStyle(() => ({
    opacity: opacity.get(),
    transform: [{ translateY: offset.get() }],
  }))

  return (
    <Animated.View
      role="alert"
      style={[
        {
          position: 'absolute',
          left: 16,
          right: 16,
          bottom: 16,
          zIndex: 10,
          flexDirection: 'row',
          alignItems: 'center',
          paddingStart: 16,
          borderRadius: 8,
          backgroundColor: colors[ground],
          boxShadow: '0 2px 8px rgba(0, 0, 0, 0.2)',
        },
        wrapperStyle,
        moving,
      ]}
    >
      <RingedIcon color={colors[ink]}>{icon}</RingedIcon>
      <View style={{ flex: 1, marginStart: 8, paddingVertical: 12 }}>
        <Text variant="F500S16" color={ink}>
          {message}
        </Text>
        {!!reason && (
          <Text variant="F400S14lh20" color={ink}>
            {reason}
          </Text>
        )}
      </View>
      <CloseButton size={16} color={colors[ink]} onPress={close} />
    </Animated.View>
  )
}
