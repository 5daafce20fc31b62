import type { ScreenTable } from '@/components/routing/screenTable'

export const artistAndLabelScreens = {} satisfies ScreenTable
