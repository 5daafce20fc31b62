import { Dimensions } from 'react-native'

/** The height of the tab bar; scrolling screens leave this much room at their end. */
export const NAVBAR_HEIGHT = 72

/** The largest font scale for text in headers, tabs and the controls above a list, where room is scarce. */
export const PINNED_TEXT_GROWTH = 1.3

/** The size of the window at start. */
export const { width: WIDTH, height: HEIGHT } = Dimensions.get('window')
