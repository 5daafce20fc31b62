import { Dimensions } from 'react-native'

/** The height of the tab bar; scrolling screens leave this much room at their end. */
export const NAVBAR_HEIGHT = 72

/** The size of the window at start. */
export const { width: WIDTH, height: HEIGHT } = Dimensions.get('window')
