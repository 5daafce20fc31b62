/** How many of the items have each key. */
export function countBy<Item, Key>(items: Iterable<Item>, keysOf: (item: Item) => Iterable<Key>) {
  const counts = new Map<Key, number>()
  for (const item of items) {
    for (const key of new Set(keysOf(item))) counts.set(key, (counts.get(key) ?? 0) + 1)
  }
  return counts
}
