import type { HeadingRow, ItemRow, SectionRow } from './sectionRows'

/** What the list draws as one of its rows: a heading, or the items that stand side by side. */
export type Line<Item> = { key: string } & (HeadingRow | { kind: 'items'; cells: ItemRow<Item>[] })

/** Pages shift when the list changes between two requests, and then bring an item again. */
export function withoutRepeats<Item>(items: readonly Item[], keyOf: (item: Item) => string | number) {
  const seen = new Set<string | number>()
  return items.filter((item) => !seen.has(keyOf(item)) && seen.add(keyOf(item)))
}

/** Each section begins a new line. */
export function listLines<Item>(
  rows: readonly SectionRow<Item>[],
  columns: number,
  keyOf: (item: Item) => string | number,
) {
  const lines: Line<Item>[] = []
  for (const row of rows) {
    const last = lines.at(-1)
    if (row.kind === 'heading') lines.push({ ...row, key: `heading ${row.title}` })
    else if (last?.kind === 'items' && row.index % columns > 0) last.cells.push(row)
    else lines.push({ kind: 'items', key: `item ${keyOf(row.item)}`, cells: [row] })
  }
  return lines
}
