import type { RelatedArtist } from '@/state/records'

const SHOWN = 5

export const currentAndPast = (entries: readonly RelatedArtist[]) => ({
  current: entries.filter((entry) => entry?.active),
  past: entries.filter((entry) => entry && !entry.active),
})

/** The few that the artist page shows. Past members only fill up the five rows; past groups get five of their own. */
export function firstRelated(entries: readonly RelatedArtist[], type: 'members' | 'groups') {
  const all = currentAndPast(entries)
  const current = all.current.slice(0, SHOWN)
  return { current, past: all.past.slice(0, type === 'members' ? SHOWN - current.length : SHOWN) }
}
