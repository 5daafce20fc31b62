import { use, useEffect, useEffectEvent, useState } from 'react'
import {
  Pressable,
  View,
  type GestureResponderEvent,
  type ImageRequireSource,
  type StyleProp,
  type ViewStyle,
} from 'react-native'
import { Star, StarEmpty, StarHalfFull } from '@/icons'
import { colors } from '@/theme/colors'
import { adjustableProps, announce } from '@/components/primitives/accessibilityProps'
import { CommonImage } from '@/components/images/CommonImage'
import { BusyContext } from './BusyFields'

export type StarRatingProps = {
  rating?: number
  maxStars?: number
  starSize?: number
  halfStars?: boolean
  readOnly?: boolean
  fullStar?: ImageRequireSource
  halfStar?: ImageRequireSource
  emptyStar?: ImageRequireSource
  fullStarColor?: string
  halfStarColor?: string
  emptyStarColor?: string
  starStyle?: StyleProp<ViewStyle>
  starContainerStyle?: StyleProp<ViewStyle>
  /** Called with each value that the user chooses. */
  selectedStar?: (value: number) => void
  /** Called with each value that the row shows, including the first one and new ratings. */
  setSelectStarValue?: (value: number) => void
  /** Called after a tap has changed the value. */
  onPress?: (event: GestureResponderEvent) => void
}

/** A row of rating stars, to read or to choose from. */
export function StarRating(props: StarRatingProps) {
  const { rating, maxStars = 5, starSize = 5, halfStars = true, readOnly = false, selectedStar } = props
  const isBusy = use(BusyContext)
  const [held, setHeld] = useState(rating)
  const [lastRating, setLastRating] = useState(rating)
  if (rating !== lastRating) {
    setLastRating(rating)
    setHeld(rating)
  }
  const value = held ?? 0

  const tellHeld = useEffectEvent((now: number) => {
    if (now <= maxStars) props.setSelectStarValue?.(now)
  })
  useEffect(() => {
    if (held !== undefined) tellHeld(held)
  }, [held])

  const press = (star: number, event: GestureResponderEvent) => {
    if (isBusy) return
    const next = value >= star ? 0 : star
    setHeld(next)
    selectedStar?.(next)
    props.setSelectStarValue?.(next)
    props.onPress?.(event)
  }

  const change = (by: 1 | -1) => {
    const next = by > 0 ? Math.min(value + 1, maxStars) : Math.max(value - 1, 1)
    if (isBusy || (by > 0 ? next <= value : next >= value)) return
    setHeld(next)
    selectedStar?.(next)
    announce(spoken(next))
  }

  const spoken = (stars: number) => `${stars} out of ${maxStars} stars selected`

  const stars = Array.from({ length: maxStars }, (_, index) => {
    const star = index + 1
    const state = value >= star ? 'full' : halfStars && value + 0.5 >= star ? 'half' : 'empty'
    return { star, drawing: <StarDrawing {...props} state={state} size={starSize} /> }
  })
  const row = [
    { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' } as const,
    props.starContainerStyle,
  ]

  if (readOnly) {
    return (
      <View accessible role="img" aria-label={`${value} out of ${maxStars} star rating`} style={row}>
        {stars.map(({ star, drawing }) => (
          <View key={star} style={props.starStyle}>
            {drawing}
          </View>
        ))}
      </View>
    )
  }
  return (
    <View {...adjustableProps({ label: spoken(value), value, maximum: maxStars, change })} style={row}>
      {stars.map(({ star, drawing }) => (
        <Pressable
          key={star}
          aria-hidden
          tabIndex={-1}
          testID={`star-${star}`}
          onPress={(event) => press(star, event)}
          style={[
            { minWidth: 44, minHeight: 44, alignItems: 'center', justifyContent: 'center' },
            props.starStyle,
          ]}
        >
          {drawing}
        </Pressable>
      ))}
    </View>
  )
}

const icons = { full: Star, half: StarHalfFull, empty: StarEmpty }

function StarDrawing({
  state,
  size,
  ...props
}: StarRatingProps & { state: 'full' | 'half' | 'empty'; size: number }) {
  const picture = props[`${state}Star`]
  if (picture) return <CommonImage source={picture} style={{ width: size, height: size }} />
  const Icon = icons[state]
  return <Icon width={size} height={size} fill={props[`${state}StarColor`] ?? colors.E56000} />
}
