import { setStringAsync } from 'expo-clipboard'
import { Linking } from 'react-native'
import { openScreen } from '@/components/routing/navigate'
import { ROUTES } from '@/constants/routes'
import { releaseScreens } from '@/screens/release/screens'
import type { Master } from '@/state/records'
import {
  applyChoice,
  emit,
  fire,
  follow,
  get,
  handedOver,
  press,
  pressRow,
  see,
  seeIn,
  sends,
} from '../steps'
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
      await follow(() => pressRow('release-artist-button'), ROUTES.SEARCH_ARTIST_ALBUM, '/artists/7200000"')
      await follow(/^Boathouse Archive/, ROUTES.SEARCH_LABEL, '/labels/7250000"')
      await follow(/Vernon Wexley/, ROUTES.SEARCH_ARTIST_ALBUM, '/artists/7200078"')
      await follow(() => pressRow('recommendation-card-2'), ROUTES.SEARCH_RELEASE_ALBUM, '10443640')
      await press(/Vinter till Gotland/)
      await seeIn('WebView', '/boathouse-2')
      await press('Credits', 'tab')
      await follow(/Maxine Hargrove/, ROUTES.SEARCH_ARTIST_ALBUM, '/artists/7200002"')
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
      await press('Close')
      await press('Add to wantlist')
      await see('Log in')
    },
  },
  { screen: ROUTES.RELEASE_CREDITS, params: () => ({ releaseId: BOX_SET }), shows: '300 credits' },
  {
    screen: ROUTES.RELEASE_DETAILS,
    params: () => ({ releaseId: BOX_SET }),
    shows: 'Tins Of Tape',
    async steps() {
      await follow(/^Mastered At/, ROUTES.SEARCH_LABEL, '/labels/7250002"')
      await fire(await see('5 060172 000016'), 'onLongPress')
      await handedOver('5 060172 000016', setStringAsync)
    },
  },
  {
    screen: ROUTES.RELEASE_REVIEWS,
    params: () => ({ type: 'release', releaseId: BOX_SET, count: 23 }),
    shows: 'Show replies',
    async steps() {
      await press(/^Show replies/)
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
      await see(/^\d\.\d+$/)
      await press(/Vinter till Gotland/)
      await seeIn('WebView', '/evergreen-2')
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
      await follow(() => pressRow('master-listing-1'), ROUTES.RELEASE_MARKETPLACE_LISTING, 'vinylwanderer')
      await follow(() => pressRow('master-version-2'), ROUTES.SEARCH_RELEASE_ALBUM, 'releases/9774395"')
      await press('See all listings')
      await see(/for sale$/)
    },
  },
  {
    screen: ROUTES.SEARCH_RELEASE_ALBUM,
    title: 'with copies for sale',
    params: () => ({ resource_url: '/releases/9774395' }),
    shows: /vinylwanderer/,
    async steps() {
      await follow(() => press('La Nuit sans sommeil', 'heading'), ROUTES.MASTER_RELEASE, '/masters/384332"')
      await follow(/CA\$8\.50/, ROUTES.RELEASE_MARKETPLACE_LISTING, 'vinylwanderer')
      await press(/Explore other versions/)
      await follow(() => pressRow('release-item-1-details'), ROUTES.SEARCH_RELEASE_ALBUM)
      await follow(() => pressRow('release-item-0-marketplace'), ROUTES.MARKETPLACE_LISTING, '9774395')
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
      await sends(/sort=country/, () => applyChoice(/^Sort by/, 'Country'))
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
    async steps() {
      await press('Secondary Image, 5 of 12')
      await see('5 of 12')
    },
  },
  {
    screen: ROUTES.IMAGE_GALLERY_OVERVIEW,
    params: async () => ({ imageListData: await pictures() }),
    shows: 'All images',
    steps: () => follow('Secondary Image, 4 of 12', ROUTES.IMAGE_GALLERY, '"selectedIndex":3'),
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
