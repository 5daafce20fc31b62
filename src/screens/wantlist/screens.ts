import type { ScreenTable } from '@/components/routing/screenTable'

export const wantlistScreens = {} satisfies ScreenTable
