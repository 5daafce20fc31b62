import { Platform } from 'react-native'

/** An iPhone leaves out the last line of a text whose frame is lower than its lines by the smallest rounding. */
export const lineHeight = (height: number) => (Platform.OS === 'ios' ? height - 0.01 : height)
