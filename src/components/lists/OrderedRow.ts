/** On phones, screen readers go by the position on the screen, so the list's own rows will do. */
export const OrderedRow = undefined
