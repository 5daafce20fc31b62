import { useState } from 'react'
import { Platform, useColorScheme, View } from 'react-native'
import { ResumableZoom } from 'react-native-zoom-toolkit'
import { useSafeAreaWidth } from '@/components/hooks/useSafeAreaWidth'
import { CommonImage } from '@/components/images/CommonImage'
import { goBack, useRouteParams } from '@/components/routing/navigate'
import { ROUTES } from '@/constants/routes'
import { translate } from '@/i18n/translate'
import { CloseIcon, CollapseIcon, DownloadIcon } from '@/icons'
import { manageCellularDataSettings, type SavingOptions } from './downloadPicture'
import { BarButton, GalleryFrame, type StatusBarLook } from './GalleryFrame'

const androidBars = {
  dark: { background: '#202020', content: 'light-content' },
  light: { background: '#F3F3F3', content: 'dark-content' },
} satisfies Record<string, StatusBarLook>

const saving: SavingOptions = {
  description: 'Image',
  album: 'Vellomi',
  explanation: {
    title: 'Apps needs Storage Permission',
    message: 'Grant Storage Permission for Save Image',
    buttonNeutral: 'Ask Me Later',
    buttonNegative: 'Cancel',
    buttonPositive: 'OK',
  },
}

/** One picture alone, to zoom by pinch or double tap. */
export function ImageGalleryDetail() {
  const item = useRouteParams(ROUTES.IMAGE_GALLERY_DETAIL)?.item
  const scheme = useColorScheme() === 'dark' ? 'dark' : 'light'
  const width = useSafeAreaWidth()
  const [room, setRoom] = useState<number>()
  if (!item) return null

  const height = item.label && item.width && item.height ? (width * item.height) / item.width : 400
  return (
    <GalleryFrame
      statusBar={Platform.OS === 'android' ? androidBars[scheme] : undefined}
      start={
        <BarButton
          label={translate('Close')}
          testID="image-gallery-close-button"
          icon={CloseIcon}
          onPress={goBack}
        />
      }
      end={
        <>
          <BarButton
            label="Collapse"
            testID="image-gallery-collapse-button"
            icon={CollapseIcon}
            onPress={goBack}
          />
          <BarButton
            label="Download"
            testID="image-gallery-download-button"
            icon={DownloadIcon}
            onPress={() => void manageCellularDataSettings(item.uri, saving)}
          />
        </>
      }
    >
      <View
        accessible
        role="img"
        aria-label={translate('PrimaryImage')}
        onLayout={({ nativeEvent }) => setRoom(nativeEvent.layout.height || undefined)}
        style={{ flex: 1, overflow: 'hidden' }}
      >
        <ResumableZoom key={width} maxScale={4} extendGestures>
          {/* In a browser the picture itself would be dragged away. */}
          <View style={{ pointerEvents: 'none' }}>
            <CommonImage
              source={item.uri}
              testID="image-gallery-picture"
              style={{ width, height, maxHeight: room }}
            />
          </View>
        </ResumableZoom>
      </View>
    </GalleryFrame>
  )
}
