/** Gives a setting its default where the user has not decided yet. */
export function initializeSetting(
  stored: boolean | undefined,
  store: (value: boolean) => void,
  fallback = true,
): void {
  store(stored ?? fallback)
}
