import { useRef, useState } from 'react'
import { FlatList, Pressable, useWindowDimensions } from 'react-native'
import { useSafeAreaWidth } from '@/components/hooks/useSafeAreaWidth'
import { CommonImage } from '@/components/images/CommonImage'
import { imageButtonProps } from '@/components/primitives/accessibilityProps'
import { Text } from '@/components/primitives/Text'
import { goBack, openScreen, returnToScreen, useRouteParams } from '@/components/routing/navigate'
import { ROUTES } from '@/constants/routes'
import { translate } from '@/i18n/translate'
import { CloseIcon, DownloadIcon, ExpandIcon, GridViewIcon } from '@/icons'
import type { ImageRecord } from '@/state/records'
import { colors } from '@/theme/colors'
import { manageCellularDataSettings } from './downloadPicture'
import { BarButton, GalleryFrame } from './GalleryFrame'
import { pictureLabel, Thumbnail } from './Thumbnail'

const openDetail = (item?: ImageRecord) => item && openScreen(ROUTES.IMAGE_GALLERY_DETAIL, { item })

const boxHeight = (image: ImageRecord, width: number) =>
  image.width && image.height ? Math.min(width, (width * image.height) / image.width) : 400

/** The pictures of a record, one a page, above their thumbnails. */
export function ImageGallery() {
  const { imageListData: images, selectedIndex = 0 } = useRouteParams(ROUTES.IMAGE_GALLERY)
  const first = images[selectedIndex] ? selectedIndex : 0
  const [position, setPosition] = useState(first)
  const width = useSafeAreaWidth()
  const tile = useWindowDimensions().height < 500 ? 56 : 100
  const [room, setRoom] = useState<number>()
  const pager = useRef<FlatList<ImageRecord>>(null)

  // While the pages take another width, as in a rotation, the offset says nothing about the position.
  const laidOutFor = useRef(0)
  const keepPosition = (contentWidth: number) => {
    if (contentWidth > 0 && laidOutFor.current !== width)
      pager.current?.scrollToOffset({ offset: position * width, animated: false })
    laidOutFor.current = contentWidth > 0 ? width : 0
  }

  const showPage = (index: number) => {
    setPosition(index)
    pager.current?.scrollToOffset({ offset: index * width, animated: true })
  }

  return (
    <GalleryFrame
      start={<BarButton label={translate('Close')} icon={CloseIcon} onPress={goBack} />}
      title={
        <>
          <Text variant="F500S14" color="greyF5F4ED">
            {translate('Image')}
          </Text>
          <Text variant="F500S18" color="lockedWhite">
            {`${Math.min(position + 1, images.length)} of ${images.length}`}
          </Text>
        </>
      }
      end={
        <>
          <BarButton label="Expand" icon={ExpandIcon} onPress={() => openDetail(images[position])} />
          <BarButton
            label="Download"
            icon={DownloadIcon}
            onPress={() => void manageCellularDataSettings(images[position]?.uri)}
          />
        </>
      }
    >
      <FlatList
        ref={pager}
        testID="image-gallery-pager"
        horizontal
        pagingEnabled
        showsHorizontalScrollIndicator={false}
        style={{ flex: 1 }}
        data={images}
        keyExtractor={(_image, index) => String(index)}
        initialNumToRender={10}
        initialScrollIndex={first < 10 ? undefined : first}
        getItemLayout={(_data, index) => ({ length: width, offset: width * index, index })}
        onLayout={({ nativeEvent }) => setRoom(nativeEvent.layout.height || undefined)}
        onContentSizeChange={keepPosition}
        // Browsers do not tell when the scrolling has ended.
        scrollEventThrottle={32}
        onScroll={({ nativeEvent: { contentOffset, layoutMeasurement } }) => {
          const isSettled = laidOutFor.current === width && Math.abs(layoutMeasurement.width - width) <= 1
          const page = Math.round(contentOffset.x / width)
          if (isSettled && images[page]) setPosition(page)
        }}
        renderItem={({ item, index }) => (
          <Pressable
            {...imageButtonProps}
            aria-label={`Expand ${pictureLabel(index, images.length)}`}
            onPress={() => openDetail(item)}
            style={{ width, height: room, justifyContent: 'center' }}
          >
            <CommonImage
              source={item.uri}
              style={{ width, height: boxHeight(item, width), maxHeight: room }}
            />
          </Pressable>
        )}
      />
      <FlatList
        horizontal
        showsHorizontalScrollIndicator={false}
        style={{ flexGrow: 0 }}
        contentContainerStyle={{ gap: 20, padding: 10, paddingBottom: 20 }}
        data={images}
        keyExtractor={(_image, index) => String(index)}
        renderItem={({ item, index }) => (
          <Thumbnail
            image={item}
            label={pictureLabel(index, images.length)}
            size={tile}
            onPress={() => showPage(index)}
          />
        )}
        ListFooterComponent={
          <Pressable
            role="button"
            aria-label={translate('AllImages')}
            onPress={() => returnToScreen(ROUTES.IMAGE_GALLERY_OVERVIEW, { imageListData: images })}
            style={{
              minWidth: 100,
              minHeight: tile,
              alignItems: 'center',
              justifyContent: 'center',
              backgroundColor: colors.black20201F,
            }}
          >
            <GridViewIcon color={colors.white} />
            <Text variant="F400S12" color="greyF5F4ED" lineHeight={20}>
              {translate('AllImages')}
            </Text>
          </Pressable>
        }
      />
    </GalleryFrame>
  )
}
