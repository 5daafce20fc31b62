/** The app runs once on a phone. */
export const restartOtherTabs = (): void => {}

export const followOtherTabs = () => {}
