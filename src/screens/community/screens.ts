import type { ScreenTable } from '@/components/routing/screenTable'
import { ROUTES } from '@/constants/routes'

export const communityScreens = {
  [ROUTES.MESSAGES]: async () => (await import('./messages')).Messages,
  [ROUTES.MESSAGES_DETAILS]: async () => (await import('./messages')).MessageDetails,
  [ROUTES.FRIENDS]: async () => (await import('./friends')).Friends,
  [ROUTES.PUBLIC_PROFILE]: async () => (await import('./publicProfile')).PublicProfile,
  [ROUTES.PUBLIC_COLLECTION]: async () => (await import('./publicReleases')).PublicCollection,
  [ROUTES.PUBLIC_WANTLIST]: async () => (await import('./publicReleases')).PublicWantlist,
  [ROUTES.PUBLIC_CONTRIBUTION]: async () => (await import('./publicContribution')).PublicContribution,
  [ROUTES.USER_LISTS]: async () => (await import('./userLists')).UserLists,
  [ROUTES.LIST_DETAILS]: async () => (await import('./listDetails')).ListDetails,
} satisfies ScreenTable
