import { Pressable, ScrollView, useWindowDimensions, View } from 'react-native'
import { CommonImage } from '@/components/images/CommonImage'
import { useFontScale } from '@/components/hooks/useFontScale'
import { useIsFirstPaintDone } from '@/components/hooks/useIsFirstPaintDone'
import { Text } from '@/components/primitives/Text'
import { Images } from '@/constants/images'
import type { BasicInformation } from '@/state/records'
import { spacing } from '@/theme/themes'
import { HomeCarouselSkeleton } from './HomeCarouselSkeleton'
import { HomeHeading } from '@/components/home/HomeHeading'

const SHOWN = 5
const SIDE = 144

/** An entry of the collection or of the wantlist; its id is that of the release. */
export type MediaItem = { id: number; basic_information: BasicInformation }

type HomeHorizontalMediaListProps = {
  title: string
  data?: readonly MediaItem[] | null
  isLoading?: boolean
  onAlbumPress: (item: MediaItem) => void
  onSeeAllPress: () => void
}

const toKebabCase = (text: string) =>
  text
    .toLowerCase()
    .replace(/[^a-z0-9]+/g, '-')
    .replace(/^-|-$/g, '')

/** The newest releases of one of the user's lists, side by side. */
export function HomeHorizontalMediaList({
  title,
  data,
  isLoading = false,
  onAlbumPress,
  onSeeAllPress,
}: HomeHorizontalMediaListProps) {
  const side = SIDE * useFontScale()
  const inSight = Math.ceil(useWindowDimensions().width / side)
  const count = useIsFirstPaintDone() ? SHOWN : Math.min(SHOWN, inSight)
  const testID = `home-${toKebabCase(title)}`
  if (!data?.length) return isLoading ? <HomeCarouselSkeleton testID={`${testID}-skeleton`} /> : null
  return (
    <View testID={`${testID}-list`}>
      <HomeHeading title={title} onPress={onSeeAllPress} testID={`${testID}-see-all-button`} />
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={{ paddingHorizontal: 16, gap: spacing.m }}
      >
        {data.slice(0, count).map((item, index) => {
          const { title: album, cover_image, artists } = item.basic_information
          return (
            <Pressable
              key={index}
              role="button"
              testID={`${testID}-item-${index}`}
              onPress={() => onAlbumPress(item)}
              style={{ width: side }}
            >
              <CommonImage
                source={cover_image}
                defaultSource={Images.DefaultRelease}
                resizeMode="cover"
                style={{ width: side, height: side, borderRadius: 4 }}
              />
              <Text variant="F500S16" lineHeight={20} numberOfLines={1} marginTop="s">
                {album}
              </Text>
              <Text variant="F400S14" lineHeight={18} numberOfLines={1}>
                {artists?.[0]?.name}
              </Text>
            </Pressable>
          )
        })}
      </ScrollView>
    </View>
  )
}
