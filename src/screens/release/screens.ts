import type { ScreenTable } from '@/components/routing/screenTable'

export const releaseScreens = {} satisfies ScreenTable
