/** Browsers let no page set this header. */
export const userAgentHeader: Record<string, string> = {}
