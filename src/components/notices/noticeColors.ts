import { colors } from '@/theme/colors'
import { palette } from '@/theme/palettes'

/** The colours of notices, the same in both schemes. The ink is for text, which needs more contrast than a fill. */
export const warning = { fill: colors.cc6600, ink: palette.orange[700], ground: colors.fff5ee }
export const acceptance = { fill: colors.green58661C, ink: colors.green58661C, ground: colors.EEF1E2 }
