export const shake = {
  /** A browser reports no shaking. */
  onShake:
    (_listener: () => void): (() => void) =>
    () => {},
}
