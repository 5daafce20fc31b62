import type { BottomSheetBackdropProps } from '@gorhom/bottom-sheet'
import { useEffect, useImperativeHandle, useRef, useState, type Ref } from 'react'
import { View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { BaseSheet, SheetBackdrop } from '@/components/sheets/BaseSheet'
import type { SheetHandle } from '@/components/sheets/Sheet'
import { CloseButton } from '@/components/buttons/CloseButton'
import { IconButton } from '@/components/buttons/IconButton'
import { goBack } from '@/components/routing/navigate'
import { useSheetKeys } from '@/components/sheets/useSheetKeys'
import type { AuthPromotionModalHandle } from '@/core/authPromotion'
import { initializeOneTrust } from '@/core/consent'
import { useGlobalAuth } from '@/core/session'
import { useStoredIdentity } from '@/core/storedIdentity'
import { translate } from '@/i18n/translate'
import { ArrowLeftThinIcon, SettingThinIcon } from '@/icons'
import { useAppDispatch } from '@/state/hooks'
import { useTheme } from '@/theme/ThemeProvider'
import { AuthPromotionMain } from './AuthPromotionMain'
import { AuthPromotionSettings } from './AuthPromotionSettings'
import { loadIdentity } from './loadIdentity'
import { useMissingIdentity } from './useMissingIdentity'

const TAB_BAR_HEIGHT = 49
const SNAP_POINTS = ['94%']

const Backdrop = (props: BottomSheetBackdropProps) => <SheetBackdrop {...props} opacity={0.5} />

/** The sheet that offers sign-in and sign-up. Mounted once; `openAuthPromotionModal` opens it. */
export function AuthPromotionModal({ ref }: { ref: Ref<AuthPromotionModalHandle> }) {
  const sheet = useRef<SheetHandle>(null)
  const goesBack = useRef(false)
  const { colors } = useTheme()
  const { bottom } = useSafeAreaInsets()
  const { isAuthenticated } = useGlobalAuth()
  const dispatch = useAppDispatch()
  // The screens wait for the identity, which comes a moment after the session.
  const isSignedIn = useStoredIdentity() !== null && isAuthenticated
  useMissingIdentity()

  useImperativeHandle(ref, () => ({
    open: ({ goBackOnDismiss = false } = {}) => {
      goesBack.current = goBackOnDismiss
      sheet.current?.open()
      if (isAuthenticated) void loadIdentity(dispatch)
    },
  }))

  useEffect(() => {
    if (!isSignedIn) return
    const frame = requestAnimationFrame(() => sheet.current?.close())
    return () => cancelAnimationFrame(frame)
  }, [isSignedIn])

  const finish = () => {
    void initializeOneTrust()
    if (goesBack.current) goBack()
    goesBack.current = false
  }

  return (
    <BaseSheet
      ref={sheet}
      name="AuthPromotionModal"
      snapPoints={SNAP_POINTS}
      enableDynamicSizing={false}
      animationConfigs={{ duration: 200 }}
      handleComponent={null}
      backdropComponent={Backdrop}
      backgroundStyle={{
        backgroundColor: colors.white,
        borderTopStartRadius: 24,
        borderTopEndRadius: 24,
      }}
      bottomInset={-(bottom + TAB_BAR_HEIGHT)}
      onClose={() => requestAnimationFrame(finish)}
    >
      <Pages close={() => sheet.current?.close()} />
    </BaseSheet>
  )
}

/** Mounted anew at each opening, so it begins with the main page. */
function Pages({ close }: { close: () => void }) {
  const [showsSettings, setShowsSettings] = useState(false)
  const { colors } = useTheme()
  const { bottom } = useSafeAreaInsets()
  const frame = useSheetKeys(close)
  const round = { borderRadius: 22, backgroundColor: colors.linkSecondaryActiveInverse }

  return (
    <View
      ref={frame}
      role="dialog"
      aria-modal
      aria-label={translate('LogIn')}
      accessibilityViewIsModal
      style={{ flex: 1, paddingBottom: bottom + TAB_BAR_HEIGHT }}
    >
      <View style={{ flexDirection: 'row', justifyContent: 'space-between', padding: 16 }}>
        {showsSettings ? (
          <IconButton label={translate('GoBack')} onPress={() => setShowsSettings(false)} style={round}>
            <ArrowLeftThinIcon color={colors.textPrimary} />
          </IconButton>
        ) : (
          <>
            <CloseButton size={15} onPress={close} style={round} />
            <IconButton label={translate('Settings')} onPress={() => setShowsSettings(true)} style={round}>
              <SettingThinIcon color={colors.textPrimary} />
            </IconButton>
          </>
        )}
      </View>
      {showsSettings ? <AuthPromotionSettings /> : <AuthPromotionMain />}
    </View>
  )
}
