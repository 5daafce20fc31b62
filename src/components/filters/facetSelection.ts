/** The chosen values of a filter panel, each under a key that its panel makes. */
export type Selection = ReadonlySet<string>

/**
 * The selection after a tap on a value: a selected value is removed, any other is added. For a group with a single
 * choice, `replaces` tells which keys the new one replaces.
 */
export function toggleKey(
  selection: Selection,
  key: string,
  replaces?: (other: string) => boolean,
): Set<string> {
  const next = new Set([...selection].filter((other) => other !== key && !replaces?.(other)))
  return selection.has(key) ? next : next.add(key)
}

/** A value without a name in the database is shown under this one. */
export const facetLabel = (title: string) => (title === '--' ? 'Unknown' : title)

type FlaggedValue = { title: string; selected?: boolean }
type FlaggedGroup = { title: string; allows_multiple_values?: boolean; values: readonly FlaggedValue[] }

/**
 * The same for groups whose values hold `selected` themselves. Only `allows_multiple_values: true` allows several. No
 * screen has such groups.
 */
export const filterOptionHandler = (
  groups: readonly FlaggedGroup[],
  group: FlaggedGroup,
  value: FlaggedValue,
) =>
  groups.map((each) => ({
    ...each,
    values: each.values.map((other) => {
      if (each.title !== group.title) return other
      if (other.title === value.title) return { ...other, selected: !other.selected }
      return group.allows_multiple_values ? other : { ...other, selected: false }
    }),
  }))
