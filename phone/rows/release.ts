import { setStringAsync } from 'expo-clipboard'
import { Linking } from 'react-native'
import { openScreen } from '@/components/routing/navigate'
import { ROUTES } from '@/constants/routes'
import { releaseScreens } from '@/screens/release/screens'
import type { Master } from '@/state/records'
import { emit, get, handedOver, press, pressRow, see } from '../steps'
import { walk } from '../walk'

const master_url = '/masters/7100000'
const pictures = async () => (await get<Master>(master_url)).images ?? []

const BOX_SET = 7200001

walk(releaseScreens, [
  {
    screen: ROUTES.SEARCH_RELEASE_ALBUM,
    params: () => ({ resource_url: `/releases/${BOX_SET}` }),
    shows: 'Show all 150 tracks',
    async steps() {
      await see('No copies available.')
      await press('Credits', 'tab')
      await see('See all 300 credits')
      await press('Add a review')
      await see('Rate & review')
      await press('Cancel')
      await press('Share')
      await press('Copy link')
      await handedOver(`/release/${BOX_SET}`, setStringAsync)
    },
  },
  {
    screen: ROUTES.SEARCH_RELEASE_ALBUM,
    title: 'blocked',
    params: () => ({ resource_url: '/releases/7200003' }),
    shows: /^This release is blocked from sale/,
  },
  {
    screen: ROUTES.SEARCH_RELEASE_ALBUM,
    title: 'missing',
    params: () => ({ resource_url: '/releases/1' }),
    shows: 'Record Scratch.',
  },
  {
    screen: ROUTES.SEARCH_RELEASE_ALBUM,
    title: 'signed out',
    as: 'nobody',
    params: () => ({ resource_url: '/releases/7200002' }),
    shows: 'No images available',
    async steps() {
      await press('Add to wantlist')
      await see('Log in')
    },
  },
  { screen: ROUTES.RELEASE_CREDITS, params: () => ({ releaseId: BOX_SET }), shows: '300 credits' },
  { screen: ROUTES.RELEASE_DETAILS, params: () => ({ releaseId: BOX_SET }), shows: 'Tins Of Tape' },
  {
    screen: ROUTES.RELEASE_REVIEWS,
    params: () => ({ type: 'release', releaseId: BOX_SET, count: 23 }),
    shows: 'Show replies',
    async steps() {
      await press('Show replies')
      await press('Add a review')
      await see('Rate & review')
    },
  },
  {
    screen: ROUTES.MASTER_RELEASE,
    params: () => ({ master_url }),
    shows: 'See all 1,000 versions',
    async steps() {
      await see('No copies available.')
      await see('See all 32 lists')
      await press('Credits', 'tab')
      await press(/^Reply to/)
      await see('Rate & review')
      await press('Cancel')
      await press('Share')
      await press('Messages')
      await handedOver('/master/7100000', Linking.openURL)
    },
  },
  {
    screen: ROUTES.MASTER_RELEASE,
    title: 'with copies for sale',
    params: () => ({ master_url: '/masters/384332' }),
    shows: 'See all listings',
    async steps() {
      await press('See all listings')
      await see(/for sale$/)
    },
  },
  {
    screen: ROUTES.MASTER_RELEASE_NOTES,
    params: async () => ({
      data: await get<Master>(master_url),
      source: { html: '<p>[a7100000]</p>' },
      versions: 3,
    }),
    shows: 'm7100000',
  },
  {
    screen: ROUTES.MASTER_RELEASE_VERSIONS,
    params: () => ({ master_url }),
    shows: '1,000 versions',
    async steps() {
      await press(/^Sort by/)
      await press('Apply')
      await press('Filters')
      await press(/^Apply/)
      await pressRow('release-item-0-actions-menu')
      await see('Find copies for sale')
    },
  },
  {
    screen: ROUTES.RELEASE_LISTS,
    params: () => ({ albumID: 7100000, albumName: 'Never Out Of Print', type: 'masterRelease' }),
    shows: '32 lists',
  },
  {
    screen: ROUTES.VIDEOS_LIST,
    params: async () => ({ data: await get<Master>(master_url), type: 'master' }),
    shows: /^The Perennials - /,
    async steps() {
      await press(/^The Perennials - /)
      await emit('WebView', 'message', { nativeEvent: { data: '{"event":"onReady"}' } })
    },
  },
  {
    screen: ROUTES.IMAGE_GALLERY,
    params: async () => ({ imageListData: await pictures(), selectedIndex: 2 }),
    shows: '3 of 12',
  },
  {
    screen: ROUTES.IMAGE_GALLERY_OVERVIEW,
    params: async () => ({ imageListData: await pictures() }),
    shows: 'All images',
  },
  {
    screen: ROUTES.IMAGE_GALLERY_DETAIL,
    async reach() {
      openScreen(ROUTES.IMAGE_GALLERY_DETAIL, { item: (await pictures())[0] ?? {} })
      await press('Download')
    },
    shows: 'Image downloaded successfully',
  },
])
