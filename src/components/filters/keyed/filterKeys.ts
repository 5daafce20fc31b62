const SEPARATOR = '-::-'

/** One chosen value of a facet section, taken out of its key. */
export type ParsedFilterKey = {
  /** The section's title. */
  title: string
  displayValue: string
  /** What the filter or the service compares with. */
  backendValue: string
}

/** The key under which a chosen value is held: its section, what the user reads, and what is compared. */
export const buildFilterKey = (title: string, display: string, backend: string | number) =>
  [title, display, backend].join(SEPARATOR)

/** The prefix that all keys of a section share. */
export const buildFilterKeyPrefix = (title: string) => title + SEPARATOR

export function parseFilterKey(key: string): ParsedFilterKey | undefined {
  const [title, displayValue, backendValue, ...rest] = key.split(SEPARATOR)
  if (!title || !displayValue || backendValue === undefined || rest.length) return undefined
  return { title, displayValue, backendValue }
}
