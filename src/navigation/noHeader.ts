/** Every screen draws its own header. With none in its place, the library's is not even loaded. */
export const noHeader = { headerShown: false, header: () => null }
