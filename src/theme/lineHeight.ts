import { Platform } from 'react-native'

/** iOS drops the last line of a text when rounding makes its frame even slightly lower than its lines. */
export const lineHeight = (height: number) => (Platform.OS === 'ios' ? height - 0.01 : height)
