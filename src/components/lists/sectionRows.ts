export type HeadingRow = { kind: 'heading'; title: string }
/** `index` counts within the section. */
export type ItemRow<Item> = { kind: 'item'; item: Item; title: string; index: number }
export type SectionRow<Item> = HeadingRow | ItemRow<Item>

/** The titles in their order, where others come last; or a function that compares two. */
export type SectionOrder = readonly string[] | ((a: string, b: string) => number)

/**
 * Groups items by their titles, as one flat list of headings and items. Items keep their order within a section.
 * Without `order`, the sections have the order in which they first occur. The one with the empty title has no heading.
 */
export function sectionRows<Item>(
  items: readonly Item[],
  titleOf: (item: Item) => string,
  order?: SectionOrder,
): SectionRow<Item>[] {
  const sections = new Map<string, ItemRow<Item>[]>()
  for (const item of items) {
    const title = titleOf(item)
    const rows = sections.get(title) ?? []
    rows.push({ kind: 'item', item, title, index: rows.length })
    sections.set(title, rows)
  }

  const sorted = [...sections]
  if (order) {
    const compare = typeof order === 'function' ? order : byPlaceIn(order)
    sorted.sort(([a], [b]) => compare(a, b))
  }
  return sorted.flatMap(([title, rows]): SectionRow<Item>[] =>
    title ? [{ kind: 'heading', title }, ...rows] : rows,
  )
}

function byPlaceIn(titles: readonly string[]) {
  const place = (title: string) => (titles.includes(title) ? titles.indexOf(title) : titles.length)
  return (a: string, b: string) => place(a) - place(b)
}
