/** The order of names for a sort. On Android each `localeCompare` makes a collator of its own, which takes longer. */
export const compareTexts = new Intl.Collator().compare
