import { Currency } from '@/core/graphqlDocuments'
import { store } from '@/state/store'

export const profileCurrency = () => store.getState().userProfileReducer.getUserProfileSuccess?.curr_abbr

/** The signed-in user's currency, in which the service gives prices; absent until the profile is there. */
export const displayCurrency = (chosen?: string) => {
  const ofProfile = profileCurrency()
  return Object.values(Currency).find((currency) => ofProfile && currency === (chosen ?? ofProfile))
}
