/** Only a browser has a page around the app. */
export const setUpPage = (): void => {}
export const isPageHidden = (): boolean => false
export const reloadIfOutdated = async (): Promise<void> => {}
