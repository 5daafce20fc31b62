export const systemBars = {
  /** Only Android has a navigation bar. */
  setNavigationBarStyle: (_style: 'light' | 'dark'): void => {},
}
