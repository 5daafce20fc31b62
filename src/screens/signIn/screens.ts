import type { ScreenTable } from '@/components/routing/screenTable'
import { ROUTES } from '@/constants/routes'

export const signInScreens = {
  [ROUTES.SIGNIN_TO_VELLOMI]: async () => (await import('./SigninToVellomi')).SigninToVellomi,
} satisfies ScreenTable
