import { useWindowDimensions, View } from 'react-native'
import { ImageSlider } from '@/components/images/ImageSlider'
import { Text } from '@/components/primitives/Text'
import type { VellomiEntityType } from '@/constants/entityTypes'
import { PhotoLibraryIcon } from '@/icons'
import type { Release } from '@/state/records'

/** The pictures of a release or a master, for a dark background. */
export function ImagesBlock({ record, entity }: { record: Release; entity: VellomiEntityType }) {
  const { width, height } = useWindowDimensions()
  const side = Math.min(width, height) - 120
  if (!record.images?.length) {
    return (
      <View style={{ alignItems: 'center', gap: 12, paddingVertical: 40 }}>
        <PhotoLibraryIcon width={70} height={70} />
        <Text variant="F400S16" color="lockedWhite">
          No images available
        </Text>
      </View>
    )
  }
  return (
    <View role="group" aria-label="images" style={{ paddingVertical: 16 }}>
      <ImageSlider
        imageListData={record.images}
        imageLabel={record.title}
        imageVellomiEntity={entity}
        logEventId={record.id}
        resizeMode="contain"
        imageStyle={{ width: side, height: side }}
        showBottomSlider
      />
    </View>
  )
}
