import { createRef } from 'react'

/** With this off, people who are not signed in see only the sign-in screen. */
export const ENABLE_AUTH_PROMOTION = true

export type AuthPromotionModalHandle = {
  open: (options?: { goBackOnDismiss?: boolean }) => void
}

export const authPromotionModalRef = createRef<AuthPromotionModalHandle>()

/** Offers sign-in and sign-up. With `goBackOnDismiss`, closing the sheet also leaves the screen below it. */
export function openAuthPromotionModal(goBackOnDismiss = false) {
  if (ENABLE_AUTH_PROMOTION) authPromotionModalRef.current?.open({ goBackOnDismiss })
}
