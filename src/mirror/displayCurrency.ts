import { Currency } from '@/core/graphqlDocuments'
import { store } from '@/state/store'

/** The signed-in user's currency, in which the service gives prices; absent until the profile is there. */
export const displayCurrency = (chosen?: string) => {
  const ofProfile = store.getState().userProfileReducer.getUserProfileSuccess?.curr_abbr
  return Object.values(Currency).find((currency) => ofProfile && currency === (chosen ?? ofProfile))
}
