import { useEffect, type ReactNode } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { ENABLE_AUTH_PROMOTION, openAuthPromotionModal } from '@/core/authPromotion'
import { useGlobalAuth } from '@/core/session'
import { translate } from '@/i18n/translate'
import { Inert } from './Inert'

/**
 * Wraps the content of a screen that needs an account. Without one the sheet that offers sign-in opens with the
 * screen and at each touch; closing it leaves the screen.
 */
export function AuthInteractionGuard({ children }: { children: ReactNode }) {
  const { user, isAuthenticated } = useGlobalAuth()
  const isSignedOut = ENABLE_AUTH_PROMOTION && user === null

  useEffect(() => {
    if (!isSignedOut) return
    const timer = setTimeout(offerSignIn, 0)
    return () => clearTimeout(timer)
  }, [isSignedOut])

  if (!ENABLE_AUTH_PROMOTION || isAuthenticated) return children
  return (
    <View style={{ flex: 1 }}>
      <Inert>{children}</Inert>
      <Pressable
        role="button"
        aria-label={translate('LogIn')}
        style={StyleSheet.absoluteFill}
        onPressIn={isSignedOut ? offerSignIn : undefined}
        onPress={isSignedOut ? offerSignIn : undefined}
      />
    </View>
  )
}

const offerSignIn = () => openAuthPromotionModal(true)
