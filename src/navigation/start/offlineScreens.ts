/** Phones have the code of all screens. */
export const fetchOfflineScreens = async () => {}
