import type { ScreenTable } from '@/components/routing/screenTable'

export const accountScreens = {} satisfies ScreenTable
