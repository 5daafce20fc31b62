import { PixelRatio } from 'react-native'

/** The size of the standard text in physical pixels, as the user has set it in the system. */
export const getSystemFontSize = () => PixelRatio.getFontScale() * PixelRatio.getPixelSizeForLayoutSize(14)
