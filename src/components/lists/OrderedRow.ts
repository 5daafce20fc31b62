/** On phones the screen reader goes by what it sees, so the list's own rows do. */
export const OrderedRow = undefined
