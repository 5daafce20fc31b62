import { useEffect } from 'react'
import { BugReportSheet } from '@/components/shell/BugReportSheet'
import { ConsentSheet } from '@/components/shell/ConsentSheet'
import { useSignedInName } from '@/components/hooks/useSignedInName'
import { authPromotionModalRef, openAuthPromotionModal } from '@/core/authPromotion'
import { useGlobalAuth } from '@/core/session'
import { AuthPromotionModal } from '@/screens/signIn/AuthPromotionModal'

/** What the app itself asks, above whatever screen is open. Whoever is not signed in is offered it at the start. */
export function SheetsAboveAll() {
  const { user } = useGlobalAuth()
  const username = useSignedInName()
  const isNobodySignedIn = user === null && !username

  useEffect(() => {
    if (isNobodySignedIn) openAuthPromotionModal()
  }, [isNobodySignedIn])

  return (
    <>
      <AuthPromotionModal ref={authPromotionModalRef} />
      <ConsentSheet />
      {/* What one user has half written is not for the next. */}
      <BugReportSheet key={username} />
    </>
  )
}
