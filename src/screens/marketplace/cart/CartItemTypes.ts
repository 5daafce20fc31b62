/** The two forms in which one seller's order is drawn. */
export const CartItemTypes = { CART: 'cart', CHECKOUT: 'checkout' } as const

export type CartItemType = (typeof CartItemTypes)[keyof typeof CartItemTypes]
