/** Phones always tell where a list stands, so its own scroll view does. */
export const ListScroller = undefined
