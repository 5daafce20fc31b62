import { memo, useImperativeHandle, useRef, type Ref } from 'react'
import {
  FlatList,
  Pressable,
  useWindowDimensions,
  View,
  type ImageStyle,
  type StyleProp,
  type ViewStyle,
} from 'react-native'
import { WIDTH } from '@/constants/layout'
import { ROUTES } from '@/constants/routes'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { translate } from '@/i18n/translate'
import { PhotoLibraryIcon } from '@/icons'
import { colors } from '@/theme/colors'
import { useSafeAreaWidth } from '@/components/hooks/useSafeAreaWidth'
import { imageButtonProps } from '@/components/primitives/accessibilityProps'
import { CommonImage, type CommonImageProps } from './CommonImage'
import { openScreen } from '@/components/routing/navigate'
import { Text } from '@/components/primitives/Text'
import type { ImageRecord } from '@/state/records'

export type ImageSliderHandle = { onClickBottomImage: (index: number) => void }

export type ImageSliderProps = {
  ref?: Ref<ImageSliderHandle>
  imageListData?: readonly ImageRecord[]
  /** The name of what the pictures show. */
  imageLabel?: string
  imageVellomiEntity?: string
  logEventId?: number | string
  resizeMode?: CommonImageProps['resizeMode']
  imageStyle?: StyleProp<ImageStyle>
  wrapperStyle?: StyleProp<ViewStyle>
  showBottomSlider?: boolean
  bottomSliderStyle?: StyleProp<ViewStyle>
}

const BARS = 160
const SHOWN_THUMBNAILS = 4
const THUMBNAIL = { width: 50, height: 50, marginHorizontal: 4 }

const clickEvents: { [entity: string]: string | undefined } = {
  Artist: AnalyticsGeneralEventKey.ARTIST_CLICK_IMAGE,
  Label: AnalyticsGeneralEventKey.LABEL_CLICK_IMAGE,
  Release: AnalyticsGeneralEventKey.RELEASE_CLICK_IMAGE,
  MasterRelease: AnalyticsGeneralEventKey.MASTER_CLICK_IMAGE,
}

/** The pictures of a release, master release, artist or label, one per page, with thumbnails below. */
// Screens pass a new list on each render; the carousel ignores it if its length, first and last picture are the same.
export const ImageSlider = memo(Slider, looksSame)

function Slider({
  ref,
  imageListData = [],
  imageLabel,
  imageVellomiEntity = '',
  logEventId = '',
  resizeMode = 'cover',
  imageStyle,
  wrapperStyle,
  showBottomSlider,
  bottomSliderStyle,
}: ImageSliderProps) {
  const width = useSafeAreaWidth()
  const { height } = useWindowDimensions()
  // In landscape the whole picture fits between the header and the tab bar.
  const maxHeight = Math.min(width, height - BARS)
  const pages = useRef<FlatList<ImageRecord>>(null)
  const count = imageListData.length
  const hidden = count - SHOWN_THUMBNAILS

  useImperativeHandle(ref, () => ({
    onClickBottomImage: (index) => pages.current?.scrollToIndex({ index, animated: true }),
  }))

  const openGallery = (selectedIndex: number) =>
    openScreen(ROUTES.IMAGE_GALLERY, { imageListData, imageLabel, selectedIndex })

  const pressPage = (index: number) => {
    const event = clickEvents[imageVellomiEntity]
    if (event) void logEvent(event, { item_id: logEventId })
    openGallery(index)
  }

  const labelOf = (index: number) =>
    index === 0 ? translate('PrimaryImage') : `${translate('SecondaryImage')}, ${index + 1} of ${count}`

  return (
    <View style={wrapperStyle}>
      <FlatList
        ref={pages}
        horizontal
        pagingEnabled
        disableIntervalMomentum
        showsHorizontalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        data={imageListData}
        keyExtractor={(image, index) => String(image.id ?? image.uri ?? index)}
        getItemLayout={(_data, index) => ({ length: width, offset: width * index, index })}
        initialNumToRender={3}
        maxToRenderPerBatch={2}
        updateCellsBatchingPeriod={50}
        windowSize={5}
        removeClippedSubviews
        renderItem={({ item, index }) => (
          <Pressable
            {...imageButtonProps}
            aria-label={labelOf(index)}
            onPress={() => pressPage(index)}
            style={{ width, alignItems: 'center', justifyContent: 'center' }}
          >
            <CommonImage
              source={item.uri}
              resizeMode={resizeMode}
              style={[{ width, height: 400, maxHeight }, imageStyle, ownShape(item)]}
            />
          </Pressable>
        )}
      />
      {showBottomSlider && count > 0 && (
        <View style={[{ flexDirection: 'row', justifyContent: 'center', marginTop: 12 }, bottomSliderStyle]}>
          {imageListData.slice(0, SHOWN_THUMBNAILS).map((image, index) => (
            <Pressable
              key={index}
              role="button"
              aria-label={labelOf(index)}
              onPress={() => openGallery(index)}
            >
              <CommonImage source={image.uri150} resizeMode="cover" style={THUMBNAIL} />
            </Pressable>
          ))}
          {hidden > 0 && (
            <Pressable
              role="button"
              aria-label={`${hidden} ${translate(hidden === 1 ? 'ImageAvailable' : 'ImagesAvailable')}`}
              onPress={() => openScreen(ROUTES.IMAGE_GALLERY_OVERVIEW, { imageListData })}
              style={{
                ...THUMBNAIL,
                borderRadius: 4,
                alignItems: 'center',
                justifyContent: 'center',
                backgroundColor: colors.black20201F,
              }}
            >
              <PhotoLibraryIcon />
              <Text variant="F400S12" color="greyF5F4ED">{`+ ${hidden}`}</Text>
            </Pressable>
          )}
        </View>
      )}
    </View>
  )
}

const ownShape = ({ label, width, height }: ImageRecord) =>
  label && width && height ? { width: WIDTH, height: (WIDTH * height) / width } : undefined

function looksSame(before: ImageSliderProps, after: ImageSliderProps): boolean {
  const [one, other] = [before.imageListData, after.imageListData]
  if (one === other) return true
  if (!one || !other || one.length !== other.length) return false
  if (one.length === 0) return true
  return (
    one[0]?.uri === other[0]?.uri &&
    one.at(-1)?.uri === other.at(-1)?.uri &&
    before.imageLabel === after.imageLabel &&
    before.showBottomSlider === after.showBottomSlider &&
    before.imageVellomiEntity === after.imageVellomiEntity &&
    before.logEventId === after.logEventId
  )
}
