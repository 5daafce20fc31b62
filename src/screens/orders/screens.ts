import type { ScreenTable } from '@/components/routing/screenTable'

export const ordersScreens = {} satisfies ScreenTable
