/** Only a browser has a page around the app. */
export const setPageScheme = (_scheme: 'light' | 'dark'): void => {}
