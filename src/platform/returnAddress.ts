/**
 * The address to give to an outside page, such as a payment's, that leads back to the app by this link. The link
 * then arrives through `links`, with whatever that page has added to its query.
 */
export const returnAddress = (link: string): string => link
