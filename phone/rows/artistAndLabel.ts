import { ROUTES } from '@/constants/routes'
import { artistAndLabelScreens } from '@/screens/artistAndLabel/screens'
import type { ArtistRecord, LabelRecord, Master } from '@/state/records'
import { applyChoice, fill, follow, get, gone, longPress, opened, press, see, sends } from '../steps'
import { walk } from '../walk'

const ARTIST = '/artists/7600000'
const BAND = '/artists/7600001'
const LABEL = '/labels/7650000'

walk(artistAndLabelScreens, [
  {
    screen: ROUTES.SEARCH_ARTIST_ALBUM,
    params: () => ({ resource_url: ARTIST }),
    shows: 'See all 4 for sale',
    async steps() {
      await see('See all 4 lists')
      await follow(/^Amber Canons/, ROUTES.MASTER_RELEASE)
      await press('In Groups', 'tab')
      await see('View all groups')
    },
  },
  {
    screen: ROUTES.SEARCH_ARTIST_ALBUM,
    title: 'signed out, without pictures',
    as: 'nobody',
    params: () => ({ resource_url: '/artists/7600004' }),
    shows: 'No images available',
  },
  {
    screen: ROUTES.SEARCH_ARTIST_ALBUM,
    title: 'of whom the user has records',
    params: async () => ({
      resource_url: (await get<Master>('/masters/384332')).artists?.[0]?.resource_url ?? '',
    }),
    shows: /in collection$/,
    async steps() {
      await press(/in collection$/)
      await opened(ROUTES.COLLECTION_RELEASE)
      await see('2 results')
    },
  },
  {
    screen: ROUTES.GROUP_ARTIST_LIST,
    params: async () => ({
      title: 'The band',
      type: 'members',
      totalMembers: (await get<ArtistRecord>(BAND)).members ?? [],
    }),
    shows: '9 members',
    async steps() {
      await fill('Search members', 'Thornbury')
      await gone('Odile Marchbank')
      await follow('Clara Thornbury', ROUTES.SEARCH_ARTIST_ALBUM)
    },
  },
  {
    screen: ROUTES.ARTIST_RELEASE,
    params: async () => ({ searchArtistSuccess: await get<ArtistRecord>(ARTIST) }),
    shows: '2 versions',
    async steps() {
      await sends(/"field":"TITLE"/, () => applyChoice(/^Sorting By/, 'Title'))
      await press('Filters')
      await press('Large Covers')
      await longPress('discography-item')
      await see('2 versions')
    },
  },
  {
    screen: ROUTES.FULL_PROFILE,
    params: async () => ({ artistData: await get<ArtistRecord>(ARTIST) }),
    shows: 'Madame Treadle',
  },
  {
    screen: ROUTES.SEARCH_LABEL,
    params: () => ({ resource_url: LABEL }),
    shows: 'See all 4 lists',
    async steps() {
      await follow(/Early Dances, Book 1/, ROUTES.SEARCH_RELEASE_ALBUM)
      await follow('See all 4 for sale', ROUTES.MARKETPLACE_LISTING, '"m_label_id"')
    },
  },
  {
    screen: ROUTES.LABEL_RELEASE,
    params: async () => ({ searchLabelSuccess: await get<LabelRecord>(LABEL) }),
    shows: /^1,?000 items$/,
    async steps() {
      await sends(/sort=catno/, () => applyChoice(/^Sort by/, 'Catalog Number'))
      await press('Small Covers')
      await press('Large Covers')
      await longPress('label-release-item-0')
      await see('Odile Marchbank')
    },
  },
  {
    screen: ROUTES.LABEL_FULL_PROFILE,
    params: async () => ({ labelData: await get<LabelRecord>(LABEL) }),
    shows: 'Flour & Water Group',
  },
])
