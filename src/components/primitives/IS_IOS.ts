import { Platform } from 'react-native'

export const IS_IOS = Platform.OS === 'ios'
