import { openAuthPromotionModal } from '@/core/authPromotion'
import { storedIdentity } from '@/core/storedIdentity'

/** Does what needs an account, with the user's name; offers sign-in instead while nobody is signed in. */
export function actOrOfferSignIn(act: (userName: string) => void) {
  const userName = storedIdentity()?.username
  if (userName) act(userName)
  else openAuthPromotionModal()
}
