/** Phones always report how far a list has scrolled, so its own scroll view will do. */
export const ListScroller = undefined
