/** Every screen draws its own header. The empty one keeps the library's from being loaded. */
export const noHeader = { headerShown: false, header: () => null }
