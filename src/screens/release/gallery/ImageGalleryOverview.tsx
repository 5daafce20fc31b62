import { View } from 'react-native'
import { useSafeAreaWidth } from '@/components/hooks/useSafeAreaWidth'
import { TabScrollView } from '@/components/lists/TabScrollView'
import { Text } from '@/components/primitives/Text'
import { goBack, returnToScreen, useRouteParams } from '@/components/routing/navigate'
import { ROUTES } from '@/constants/routes'
import { translate } from '@/i18n/translate'
import { ArrowLeftNewIcon } from '@/icons'
import { BarButton, GalleryFrame } from './GalleryFrame'
import { pictureLabel, Thumbnail } from './Thumbnail'

/** All pictures of a record, four to a row. */
export function ImageGalleryOverview() {
  const { imageListData } = useRouteParams(ROUTES.IMAGE_GALLERY_OVERVIEW)
  const size = Math.floor((useSafeAreaWidth() - 64) / 4)
  return (
    <GalleryFrame
      start={<BarButton label={translate('GoBack')} icon={ArrowLeftNewIcon} onPress={goBack} />}
      title={
        <Text variant="F700S16" color="lockedWhite">
          {translate('AllImages')}
        </Text>
      }
    >
      <TabScrollView>
        <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 16, padding: 8 }}>
          {imageListData.map((image, selectedIndex) => (
            <Thumbnail
              key={selectedIndex}
              image={image}
              label={pictureLabel(selectedIndex, imageListData.length)}
              size={size}
              onPress={() => returnToScreen(ROUTES.IMAGE_GALLERY, { imageListData, selectedIndex })}
            />
          ))}
        </View>
      </TabScrollView>
    </GalleryFrame>
  )
}
