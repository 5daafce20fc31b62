import { BottomSheetScrollView } from '@gorhom/bottom-sheet'
import { useEffect, useImperativeHandle, useReducer, useState, type Ref, type RefObject } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { IconButton } from '@/components/buttons/IconButton'
import { CommonImage } from '@/components/images/CommonImage'
import { Loader } from '@/components/loading/Loader'
import { Text } from '@/components/primitives/Text'
import type { SheetHandle } from '@/components/sheets/Sheet'
import { SheetHeader } from '@/components/sheets/SheetHeader'
import { translate } from '@/i18n/translate'
import { BackIcon, SettingsToggle } from '@/icons'
import { lightColors } from '@/theme/colors'
import { useTheme } from '@/theme/ThemeProvider'
import { CardCanvas, type CardContent } from './CardCanvas'
import { storedLook, storeLook } from './cardLook'
import { LookPicker } from './LookPicker'
import { useCardPicture } from './useCardPicture'

/** 1 shows the card and the ways to share it; 2 changes its look. */
export type ShareStep = 1 | 2
export type ShareProfileCardHandle = { handleApply: () => void }

type ShareProfileCardProps = CardContent & {
  ref: Ref<ShareProfileCardHandle>
  shareRef: RefObject<SheetHandle | null>
  shareStep: ShareStep
  setShareStep: (step: ShareStep) => void
  capturedImage: string | undefined
  setCapturedImage: (address: string) => void
  setCapturing: (isCapturing: boolean) => void
}

/** The content of the share sheet. What it shows is the captured picture, so the user sees what is shared. */
export function ShareProfileCard(props: ShareProfileCardProps) {
  const {
    ref,
    shareRef,
    shareStep,
    setShareStep,
    capturedImage,
    setCapturedImage,
    setCapturing,
    ...content
  } = props
  const { colors, isDark } = useTheme()
  const [look, setLook] = useState(storedLook)
  const [loadedPictures, onPictureLoaded] = useReducer((count: number) => count + 1, 0)
  const { canvas, isCapturing } = useCardPicture(
    JSON.stringify([look, isDark, loadedPictures, content]),
    setCapturedImage,
  )
  useEffect(() => setCapturing(isCapturing), [isCapturing, setCapturing])
  const width = usePreviewWidth(shareStep)

  useImperativeHandle(ref, () => ({
    handleApply: () => {
      storeLook(look)
      setShareStep(1)
    },
  }))
  const discard = () => {
    setLook(storedLook())
    setShareStep(1)
  }

  return (
    <View style={{ flex: 1 }}>
      <CardCanvas ref={canvas} look={look} onPictureLoaded={onPictureLoaded} {...content} />
      {shareStep === 1 ? (
        <SheetHeader title={translate('ShareProfile')} onClose={() => shareRef.current?.close()} />
      ) : (
        <View style={[styles.header, { borderColor: colors.borderLight }]}>
          <IconButton label={translate('Customize')} onPress={discard}>
            <BackIcon color={colors.primaryMain} />
          </IconButton>
          <Text variant="F500S18" accessibilityRole="header" textAlign="center" flex={1}>
            {translate('Customize')}
          </Text>
        </View>
      )}
      <BottomSheetScrollView contentContainerStyle={{ flexGrow: 1 }}>
        <View style={styles.stage}>
          <View style={[styles.frame, { width, height: (width * 16) / 9 }]}>
            <View accessible role="img" aria-label={translate('Profile')} style={styles.picture}>
              <CommonImage
                source={capturedImage}
                resizeMode="cover"
                testID="share-card-preview"
                style={{ flex: 1 }}
              />
            </View>
            {isCapturing && (
              <Loader wrapperStyle={[StyleSheet.absoluteFill, { backgroundColor: colors.white }]} />
            )}
            {shareStep === 1 && (
              <IconButton
                label={translate('Customize')}
                onPress={() => setShareStep(2)}
                style={styles.customize}
              >
                <SettingsToggle color={lightColors.black} />
              </IconButton>
            )}
          </View>
        </View>
        {shareStep === 2 && <LookPicker look={look} onChange={setLook} />}
      </BottomSheetScrollView>
    </View>
  )
}

/** On a short screen the picture shrinks, so that the controls below it stay in sight. */
function usePreviewWidth(step: ShareStep) {
  const { width, height } = useWindowDimensions()
  const [share, controls] = step === 1 ? [0.74, 220] : [0.5, 360]
  return Math.max(110, Math.min(width * share, ((height - controls) * 9) / 16))
}

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingStart: 8,
    paddingEnd: 52,
    borderBottomWidth: 1,
  },
  stage: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', paddingVertical: 16 },
  frame: { borderRadius: 12 },
  picture: { flex: 1, borderRadius: 12, overflow: 'hidden', padding: 2, backgroundColor: lightColors.black },
  customize: {
    position: 'absolute',
    end: -12,
    bottom: -10,
    width: 50,
    height: 50,
    borderRadius: 25,
    backgroundColor: lightColors.white,
    boxShadow: '0 1px 6px rgba(0, 0, 0, 0.4)',
  },
})
