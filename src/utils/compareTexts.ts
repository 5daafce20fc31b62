/** Compares names for sorting. On Android each `localeCompare` creates a collator of its own, which is slow. */
export const compareTexts = new Intl.Collator().compare
