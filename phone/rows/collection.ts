import { Share } from 'react-native'
import { ROUTES } from '@/constants/routes'
import { collectionScreens } from '@/screens/collection/screens'
import { getUserPurchaseDetail } from '@/state/actions/purchases'
import type { Release } from '@/state/records'
import { store } from '@/state/store'
import { applyChoice, get, handedOver, press, pressRow, see } from '../steps'
import { walk } from '../walk'

async function openFirstCopy() {
  await pressRow('collection-release-menu')
  await press('View Details')
}

walk(collectionScreens, [
  {
    screen: ROUTES.COLLECTION_RELEASE,
    on: ROUTES.COLLECTION_TAB,
    shows: /^1,?200 items$/,
    async steps() {
      await applyChoice(/^Sort by/, 'Artist')
      await press('Filters')
      await see('Cassette')
      await press('Apply')
      await press('View Menu')
      await see('Jazz shelf')
      await press('Apply')
      await press('Actions menu')
      await press('Share Collection')
      await handedOver('/user/collector/collection', Share.share)
    },
  },
  {
    screen: ROUTES.COLLECTION_DETAILS,
    on: ROUTES.COLLECTION_TAB,
    reach: openFirstCopy,
    shows: /in your Collection/,
  },
  {
    screen: ROUTES.EDIT_COLLECTION_DETAILS,
    on: ROUTES.COLLECTION_TAB,
    async reach() {
      await openFirstCopy()
      await press('Actions menu')
      await press('Edit')
    },
    shows: 'Save changes',
  },
  {
    screen: ROUTES.ADD_TO_COLLECTION,
    params: async () => ({ searchReleaseData: await get<Release>('/releases/3870173') }),
    shows: 'Media Condition',
    async steps() {
      await press(/^Folder/)
      await see('Jazz shelf')
    },
  },
  {
    screen: ROUTES.MULTI_ADD_TO_COLLECTION,
    on: 'checkout',
    async params() {
      const { items } = await get<{ items: [{ id: string }] }>('/purchases')
      await store.dispatch(getUserPurchaseDetail({ purchaseId: items[0].id }))
      return {}
    },
    shows: 'Media Condition',
  },
])
