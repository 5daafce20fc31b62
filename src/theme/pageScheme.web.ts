/** Draws scroll bars, form fields and the page behind the app in that scheme. */
export const setPageScheme = (scheme: 'light' | 'dark'): void => {
  document.documentElement.style.colorScheme = scheme
}
