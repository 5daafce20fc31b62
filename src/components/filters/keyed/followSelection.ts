import type { Selection } from '../facetSelection'

/**
 * The ticks of a filter sheet after its caller has applied another selection. If the caller has only removed filters,
 * these are unticked, and ticks that were not applied yet stay. Any other selection replaces the ticks, unless they
 * include it already.
 */
export function followSelection(ticked: Selection, applied: Selection, lastApplied: Selection): Selection {
  const isNarrower = [...applied].every((key) => lastApplied.has(key))
  if (isNarrower) return new Set([...ticked].filter((key) => applied.has(key) || !lastApplied.has(key)))
  return [...applied].every((key) => ticked.has(key)) ? ticked : applied
}
