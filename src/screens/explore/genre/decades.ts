import type { SearchFacet } from '../search/searchRequest'

export type Decade = { decade: number; count: number }

/** How many releases each decade has, the newest first. */
export function decadesOf(facets: readonly SearchFacet[] | null | undefined): Decade[] {
  const counts = new Map<number, number>()
  for (const { value, count } of facets?.find(({ title }) => title === 'Year')?.values ?? []) {
    const decade = Math.floor(Number(value) / 10) * 10
    // The year 0 stands for an unknown one.
    if (decade > 0) counts.set(decade, (counts.get(decade) ?? 0) + count)
  }
  return [...counts].map(([decade, count]) => ({ decade, count })).sort((a, b) => b.decade - a.decade)
}
