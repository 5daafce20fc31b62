/** The two layouts of one seller's order. */
export const CartItemTypes = { CART: 'cart', CHECKOUT: 'checkout' } as const

export type CartItemType = (typeof CartItemTypes)[keyof typeof CartItemTypes]
