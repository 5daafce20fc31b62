import { useRef } from 'react'
import { Pressable, View } from 'react-native'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { Page } from '@/components/loading/Page'
import { Text } from '@/components/primitives/Text'
import { Sheet, type SheetHandle } from '@/components/sheets/Sheet'
import { translate } from '@/i18n/translate'
import { QuestionIcon } from '@/icons'
import { CameraIssueText } from './CameraIssueText'
import { LiveCamera } from './LiveCamera'
import { PreviewSheet } from './PreviewSheet'
import { MORE_OPTIONS, RoundButton } from './RoundButton'
import { useBackCamera, useCameraPermission } from './useCamera'
import { useScan } from './useScan'

/** Reads the code on a sleeve, live or from a photo. The search for that code then replaces this screen. */
export function BarcodeScanner() {
  const colors = useThemeColors()
  const hasPermission = useCameraPermission()
  const [device, setDevice] = useBackCamera()
  const { shownCode, handleCodes, onCameraStopped, takePhoto } = useScan()
  const options = useRef<SheetHandle>(null)
  const openOptions = () => options.current?.open()

  return (
    <Page title={translate('BarcodeScanner')}>
      {device && hasPermission && (
        <LiveCamera
          key={device.id}
          device={device}
          hasCode={!!shownCode}
          onDevice={setDevice}
          onCodes={handleCodes}
          onStopped={onCameraStopped}
          onMore={openOptions}
        />
      )}
      {device === null && (
        <View style={{ flex: 1, alignItems: 'center', paddingBottom: 48 }}>
          <CameraIssueText issueText="Your device does not support the camera" />
          <RoundButton label={MORE_OPTIONS} onPress={openOptions}>
            <QuestionIcon width={32} height={32} color={colors.lockedBlack} />
          </RoundButton>
        </View>
      )}
      {!!shownCode && <PreviewSheet code={shownCode} />}
      <Sheet ref={options} title={MORE_OPTIONS} isFull height="25%" hasOwnHeader>
        <Pressable
          role="button"
          onPress={() => {
            options.current?.close()
            takePhoto()
          }}
          style={{
            gap: 6,
            margin: 16,
            padding: 16,
            borderRadius: 8,
            borderWidth: 1,
            borderColor: colors.borderMedium,
          }}
        >
          <Text variant="F500S16">Use system camera app</Text>
          <Text variant="F400S14">Take a photo using your phones camera app.</Text>
        </Pressable>
      </Sheet>
    </Page>
  )
}
