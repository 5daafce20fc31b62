/** Browsers set their own user agent, and an image with headers would be loaded by script instead of by the browser. */
export const imageHeaders: Record<string, string> | undefined = undefined
