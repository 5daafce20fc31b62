import { lightColors as colors } from '@/theme/colors'
import type { PillColors } from '../facts'

const grey = { backgroundColor: colors.grayF3F3F3, textColor: colors.gray6E6E6E }
const red = { backgroundColor: colors.redFFF2EF, textColor: colors.redBE3723 }
const blue = { backgroundColor: colors.blueEFF8FB, textColor: colors.componentAlertInfo }

const byStatus = new Map([
  ['sold', { backgroundColor: colors.EEF1E2, textColor: colors.green58661C }],
  ['draft', grey],
  ['expired', grey],
  ['violation', red],
  ['suspended', red],
])

export const listingColors = (status: string | undefined): PillColors =>
  byStatus.get(status?.toLowerCase() ?? '') ?? blue
