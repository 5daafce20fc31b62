import { Accelerometer } from 'expo-sensors'
import { Share } from 'react-native'
import { ROUTES } from '@/constants/routes'
import { collectionScreens } from '@/screens/collection/screens'
import { getUserPurchaseDetail } from '@/state/actions/purchases'
import type { Release } from '@/state/records'
import { store } from '@/state/store'
import {
  applyChoice,
  follow,
  get,
  gone,
  handedOver,
  longPress,
  pick,
  press,
  pressRow,
  see,
  sends,
  tick,
  until,
} from '../steps'
import { walk } from '../walk'

/** Opens the page of the second record, of which the user has two copies. */
async function openCopies() {
  await pressRow('collection-release-menu', 1)
  await press('View Details')
}

async function shakePhone() {
  const feel = await until(() => jest.mocked(Accelerometer.addListener).mock.lastCall![0])
  for (let times = 0; times < 3; times++) feel({ x: 2, y: 0, z: 0, timestamp: 0 })
}

walk(collectionScreens, [
  {
    screen: ROUTES.EDIT_COLLECTION_DETAILS,
    on: ROUTES.COLLECTION_TAB,
    async reach() {
      await openCopies()
      await press(/^Actions menu/)
      await press('Edit')
    },
    shows: 'Save changes',
    async steps() {
      await pick('Media Condition', 'Very Good (VG)')
      await pick('Folder', 'Jazz shelf')
      await sends(/POST .*\/instances\/3000305\/fields\/1\? .*Very Good \(VG\)/, () => press('Save changes'))
      await see('Folder: Jazz shelf')
    },
  },
  {
    screen: ROUTES.COLLECTION_DETAILS,
    on: ROUTES.COLLECTION_TAB,
    reach: openCopies,
    shows: '2 copies in your Collection',
    async steps() {
      await press(/^Actions menu/)
      await sends(/RemoveCollectionItem.*3000305/, () => press('Remove from Collection'))
      await see('1 copy in your Collection')
      await sends(/POST .*\/releases\/8738481\?/, () => press('Add copy'))
    },
  },
  {
    screen: ROUTES.ADD_TO_COLLECTION,
    params: async () => ({ searchReleaseData: await get<Release>('/releases/3870173') }),
    shows: 'Media Condition',
    async steps() {
      await pick('Folder', 'Jazz shelf')
      await pick('Sleeve Condition', 'Generic')
      await sends(/POST .*\/releases\/3870173\/instances\/\d+\/fields\/2\? .*Generic/, () => press('Save'))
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
  {
    screen: ROUTES.COLLECTION_RELEASE,
    on: ROUTES.COLLECTION_TAB,
    shows: /^1,?\d{3} items$/,
    async steps() {
      await follow('Prisms At Dawn', ROUTES.SEARCH_RELEASE_ALBUM, '/4104099"')
      await follow('Scan a barcode', ROUTES.BARCODE_SCANNER)
      await press('Filters')
      await press('Large Covers')
      await tick('Cassette')
      await press('Apply Filters')
      await see(/^\d+ results$/)
      await longPress('collection-release-card-1-release')
      await see('Remove Item')
      await press('Close')
      await press('Filters')
      await press('List')
      await press('Clear all')
      await gone(/^\d+ results$/)
      await press('Apply Filters')
      await applyChoice(/^Sort by/, 'Median value')
      await see(/^Median value: \$/)
      await applyChoice('View Menu', 'Jazz shelf')
      await see(/^Jazz shelf \(\d+\)$/)
      await press('Actions menu')
      await press('Share Collection')
      await handedOver('/user/collector/collection', Share.share)
      await follow(async () => {
        await press('Actions menu')
        await press('Add to Collection')
      }, ROUTES.SEARCH_PREDICTIVE)
      await follow(async () => {
        await press('Actions menu')
        await press('Manage Folders and Custom Fields')
      }, ROUTES.COLLECTION_SETTING)
      await shakePhone()
      await follow('View my notes', ROUTES.COLLECTION_DETAILS)
    },
  },
])
