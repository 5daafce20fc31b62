// Android lacks this font, and draws text in an unknown font only as regular or bold. Its default font has all weights.
export const helveticaNeue = undefined
