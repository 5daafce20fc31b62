import type { ReactNode } from 'react'
import { Pressable, useWindowDimensions, View } from 'react-native'
import { CommonImage } from '@/components/images/CommonImage'
import { Text } from '@/components/primitives/Text'
import { useTopBorder } from '@/components/release/SectionBox'
import { Images } from '@/constants/images'

type CoverRowProps = {
  cover: string | undefined
  /** Lies over the cover. */
  badge?: ReactNode
  /** The first two lines, which share their width with the chips. */
  heading: ReactNode
  chips: ReactNode
  onPress: () => void
  testID: string
  children: ReactNode
}

/** A version or a copy for sale on the master page. */
export function CoverRow({ cover, badge, heading, chips, children, ...button }: CoverRowProps) {
  const topBorder = useTopBorder()
  const size = useWindowDimensions().width < 360 ? 72 : 104
  return (
    <Pressable role="button" {...button} style={[topBorder, { flexDirection: 'row', gap: 10, padding: 12 }]}>
      <View>
        <CommonImage
          source={cover}
          defaultSource={Images.DefaultRelease}
          resizeMode="cover"
          style={{ width: size, height: size, borderRadius: 2 }}
        />
        {badge}
      </View>
      <View style={{ flex: 1, gap: 4 }}>
        <View style={{ flexDirection: 'row', gap: 4 }}>
          <View style={{ flex: 1, gap: 4 }}>{heading}</View>
          <View style={{ alignItems: 'flex-end', gap: 4, maxWidth: '50%' }}>{chips}</View>
        </View>
        {children}
      </View>
    </Pressable>
  )
}

export const Detail = ({ text, lines }: { text: string; lines?: number }) => (
  <Text variant="textSecondarySmall" numberOfLines={lines}>
    {text}
  </Text>
)
