// Android has no such font, and draws a text that names one in regular or bold alone. Its own font has all weights.
export const helveticaNeue = undefined
