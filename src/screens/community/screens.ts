import type { ScreenTable } from '@/components/routing/screenTable'

export const communityScreens = {} satisfies ScreenTable
