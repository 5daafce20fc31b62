import type { ScreenTable } from '@/components/routing/screenTable'
import { ROUTES } from '@/constants/routes'

export const artistAndLabelScreens = {
  [ROUTES.SEARCH_ARTIST_ALBUM]: async () =>
    (await import('./artist/SearchArtistAlbumIndex')).SearchArtistAlbum,
  [ROUTES.GROUP_ARTIST_LIST]: async () => (await import('./artist/SearchArtistAlbumIndex')).ArtistGroupList,
  [ROUTES.ARTIST_RELEASE]: async () => (await import('./discography/ArtistDiscography')).ArtistDiscography,
  [ROUTES.FULL_PROFILE]: async () => (await import('./profile/FullProfileIndex')).FullProfile,
  [ROUTES.SEARCH_LABEL]: async () => (await import('./label/SearchLabelIndex')).SearchLabel,
  [ROUTES.LABEL_RELEASE]: async () => (await import('./labelReleases/LabelReleaseIndex')).LabelRelease,
  [ROUTES.LABEL_FULL_PROFILE]: async () => (await import('./profile/LabelFullProfileIndex')).LabelFullProfile,
} satisfies ScreenTable
