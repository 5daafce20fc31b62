import { useEffect, useRef } from 'react'
import { Pressable, useWindowDimensions } from 'react-native'
import { Gesture, GestureDetector } from 'react-native-gesture-handler'
import Animated, { useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated'
import { MessageIcon } from '@/icons'
import { bugReporter } from '@/platform/bugReporter'
import { colors } from '@/theme/colors'
import { FullWindowLayer } from './FullWindowLayer'
import { FAB_MARGIN, FAB_SIZE, restingPlace, type Position } from './restingPlace'

const START_ABOVE_BOTTOM = 150

/** Opens the bug reporter; can be dragged out of the way. */
export function LuciqFloatingButton({ isVisible }: { isVisible: boolean }) {
  const { width, height } = useWindowDimensions()
  const positionX = useSharedValue(width - FAB_SIZE - FAB_MARGIN)
  const positionY = useSharedValue(height - FAB_SIZE - START_ABOVE_BOTTOM)
  const dragStart = useSharedValue<Position>({ x: 0, y: 0 })
  const pressedAt = useRef<Position>(null)

  const position = () => ({ x: positionX.get(), y: positionY.get() })

  // Rotating the phone could leave it outside the window.
  useEffect(() => {
    const rest = restingPlace({ x: positionX.get(), y: positionY.get() }, { width, height })
    positionX.set(rest.x)
    positionY.set(rest.y)
  }, [positionX, positionY, width, height])

  const drag = Gesture.Pan()
    .onStart(() => {
      dragStart.set({ x: positionX.get(), y: positionY.get() })
    })
    .onUpdate(({ translationX, translationY }) => {
      positionX.set(dragStart.get().x + translationX)
      positionY.set(dragStart.get().y + translationY)
    })
    .onEnd(() => {
      const rest = restingPlace({ x: positionX.get(), y: positionY.get() }, { width, height })
      positionX.set(withSpring(rest.x))
      if (rest.y !== positionY.get()) positionY.set(withSpring(rest.y))
    })

  const place = useAnimatedStyle(() => ({ left: positionX.get(), top: positionY.get() }))

  const open = () => {
    // A browser also reports a press at the end of a drag. A screen reader's press has no beginning.
    const { x, y } = position()
    const start = pressedAt.current ?? { x, y }
    pressedAt.current = null
    if (start.x === x && start.y === y) bugReporter.show()
  }

  if (!isVisible) return null
  return (
    <FullWindowLayer>
      <GestureDetector gesture={drag}>
        <Animated.View style={[{ position: 'absolute', zIndex: 9999 }, place]}>
          <Pressable
            role="button"
            aria-label="Report a bug or send feedback"
            onPressIn={() => {
              pressedAt.current = position()
            }}
            onPress={open}
            style={{
              width: FAB_SIZE,
              height: FAB_SIZE,
              borderRadius: FAB_SIZE / 2,
              alignItems: 'center',
              justifyContent: 'center',
              backgroundColor: 'rgba(0, 139, 249, 0.8)',
              boxShadow: '0 2px 4px rgba(0, 0, 0, 0.25)',
            }}
          >
            <MessageIcon color={colors.white} />
          </Pressable>
        </Animated.View>
      </GestureDetector>
    </FullWindowLayer>
  )
}
