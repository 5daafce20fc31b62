import type { PlayingRecord } from '@/state/records'
import { joined } from '@/utils/joined'

/** The three lines beside the record's picture. What the record lacks is left out with its separator. */
export function detailLines({ artists_sort, artists, year, country, labels, formats, type }: PlayingRecord) {
  const artist = artists_sort || artists?.[0]?.name || ''
  if (type === 'master') return [artist, joined('', year), 'Master']
  return [
    artist,
    joined(' – ', joined(' • ', year, country), labels?.[0]?.name),
    joined(' •', formats?.[0]?.name, formats?.[0]?.descriptions?.join(', ')),
  ]
}
