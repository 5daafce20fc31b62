import type { ScreenTable } from '@/components/routing/screenTable'
import { ROUTES } from '@/constants/routes'

export const releaseScreens = {
  [ROUTES.SEARCH_RELEASE_ALBUM]: async () => (await import('./SearchReleaseAlbumIndex')).SearchReleaseAlbum,
  [ROUTES.RELEASE_CREDITS]: async () => (await import('./SearchReleaseAlbumIndex')).ReleaseCredits,
  [ROUTES.RELEASE_DETAILS]: async () => (await import('./SearchReleaseAlbumIndex')).ReleaseDetails,
  [ROUTES.RELEASE_REVIEWS]: async () => (await import('./SearchReleaseAlbumIndex')).ReleaseReviews,
  [ROUTES.MASTER_RELEASE]: async () =>
    (await import('./master/SearchMasterReleaseIndex')).SearchMasterRelease,
  [ROUTES.MASTER_RELEASE_NOTES]: async () =>
    (await import('./master/SearchMasterReleaseIndex')).MasterReleaseNotes,
  [ROUTES.VIDEOS_LIST]: async () => (await import('./videos/VideosListIndex')).VideosList,
  [ROUTES.MASTER_RELEASE_VERSIONS]: async () =>
    (await import('./versions/MasterReleaseVersionsIndex')).MasterReleaseVersions,
  [ROUTES.RELEASE_LISTS]: async () => (await import('./lists/ReleaseListsIndex')).ReleaseLists,
  [ROUTES.IMAGE_GALLERY]: async () => (await import('./gallery/ImageGalleryIndex')).ImageGallery,
  [ROUTES.IMAGE_GALLERY_OVERVIEW]: async () =>
    (await import('./gallery/ImageGalleryIndex')).ImageGalleryOverview,
  [ROUTES.IMAGE_GALLERY_DETAIL]: async () =>
    (await import('./gallery/ImageGalleryDetailIndex')).ImageGalleryDetail,
} satisfies ScreenTable
