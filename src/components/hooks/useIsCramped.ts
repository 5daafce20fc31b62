import { useWindowDimensions } from 'react-native'
import { useFontScale } from './useFontScale'

/** Whether a block that stays above a list would leave it too little room: on a small phone, in landscape or with large text. */
export const useIsCramped = () => useWindowDimensions().height / useFontScale() < 640
