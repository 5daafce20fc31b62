import { useWindowDimensions } from 'react-native'

/** The text size that the user chose in the system settings, as a factor. */
export const useFontScale = () => useWindowDimensions().fontScale

/** The same value under the name that the headers and cards know it by. */
export const useFontScaleSize = useFontScale
