import type { ScreenTable } from '@/components/routing/screenTable'

export const marketplaceScreens = {} satisfies ScreenTable
