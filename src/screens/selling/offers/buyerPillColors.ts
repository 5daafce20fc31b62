import { lightColors as colors } from '@/theme/colors'
import type { PillColors } from '../facts'

// The light set serves both themes: the dark one would put dark grey on dark grey.
const byStatus = new Map([
  ['Declined', { backgroundColor: colors.redShadow, textColor: colors.errorMain }],
  ['Expired', { backgroundColor: colors.grey202020, textColor: colors.gray454442 }],
  ['Pending', { backgroundColor: colors.greenShadow, textColor: colors.green00800B }],
])

/** The colours of an offer's status, as its buyer sees it. */
export const buyerPillColors = (status: string): PillColors =>
  byStatus.get(status) ?? { backgroundColor: colors.blueShadow, textColor: colors.interactive }
