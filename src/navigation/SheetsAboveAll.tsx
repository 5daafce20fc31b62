import { useEffect } from 'react'
import { BugReportSheet } from '@/components/shell/BugReportSheet'
import { ConsentSheet } from '@/components/shell/ConsentSheet'
import { useSignedInName } from '@/components/hooks/useSignedInName'
import { authPromotionModalRef, openAuthPromotionModal } from '@/core/authPromotion'
import { useGlobalAuth } from '@/core/session'
import { AuthPromotionModal } from '@/screens/signIn/AuthPromotionModal'

/** The sheets of the app itself, above whatever screen is open. One opens when nobody is signed in, and offers to sign in. */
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
      {/* A new sheet for each user: a half-written report is not for the next. */}
      <BugReportSheet key={username} />
    </>
  )
}
