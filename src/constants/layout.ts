import { Dimensions, Platform } from 'react-native'

/** The height of the tab bar; scrolling screens leave this much room at their end. */
export const NAVBAR_HEIGHT = 72

/** The height of a search field, and of a button beside it. */
export const SEARCH_HEIGHT = Platform.OS === 'android' ? 48 : 44

/** The largest font scale for text in headers, tabs and the controls above a list, where room is scarce. */
export const PINNED_TEXT_GROWTH = 1.3

/** The size of the window at start. */
export const { width: WIDTH, height: HEIGHT } = Dimensions.get('window')
