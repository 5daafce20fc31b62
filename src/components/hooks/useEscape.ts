/** Phones have no Escape key. */
export const useEscape = (_onEscape: () => void) => {}
