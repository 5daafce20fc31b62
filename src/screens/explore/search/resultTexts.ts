import { translate } from '@/i18n/translate'
import type { Format, SearchResult } from '@/state/records'
import { counted } from '@/utils/counted'
import { joined } from '@/utils/joined'
import { splitArtistTitle } from '@/utils/textFunctions'

type Formats = readonly Partial<Format>[] | null | undefined
type Piece = (format: Partial<Format>) => string | undefined

const SHOWN_FORMATS = 2
const SHOWN_LABELS = 3

/** A piece of each of the first formats, and the number of those left out. */
function listFormats(formats: Formats, pieceOf: Piece, shown = Infinity) {
  const all = formats ?? []
  const pieces = all.slice(0, shown).map((format, index) => {
    const piece = pieceOf(format)
    return piece ? piece + (index < all.length - 1 ? ', ' : '') : ''
  })
  return pieces.join('') + (all.length > shown ? `+${all.length - shown}` : '')
}

export const formateTruncate = (formats: Formats) => listFormats(formats, ({ name }) => name, SHOWN_FORMATS)

export const generateDescription = (formats: Formats) =>
  listFormats(formats, ({ descriptions }) => descriptions?.join(', '), SHOWN_FORMATS)

export const freeFormText = (formats: Formats) => listFormats(formats, ({ text }) => text)

export const formatYearCountry = ({ year, country }: SearchResult) =>
  Number(year) > 0
    ? joined(' • ', `${translate('Released')}: ${year}`, country)
    : country && `${translate('Country')}: ${country}`

/** The first labels with the catalogue number, and how many more there are. */
export function labelLines({ labels }: SearchResult) {
  const names = (labels ?? []).map(({ name }) => name)
  const more = names.length - SHOWN_LABELS
  return {
    first: joined(' – ', names.slice(0, SHOWN_LABELS).join(', '), labels?.[0]?.catno),
    more: more > 0 ? `+${counted(more, 'label')}` : '',
  }
}

export const ownCounts = ({ stats }: SearchResult) => ({
  wanted: stats?.user?.in_wantlist ?? 0,
  collected: stats?.user?.in_collection ?? 0,
})

/** All that a card shows, as screen readers say it. */
export function getAccessibilityLabel(result: SearchResult | undefined): string {
  if (!result?.title) return 'No title available'
  try {
    const pieces = spokenPieces(result)
    if (!pieces) return 'Unknown album type'
    const { wanted, collected } = ownCounts(result)
    const wantlistText = wanted > 0 ? `${wanted} in Wantlist` : ''
    const collectionText = collected > 0 ? `${collected} in Collection` : ''
    return [...pieces, wantlistText, collectionText].join(', ')
  } catch {
    return 'Error generating accessibility label'
  }
}

function spokenPieces(result: SearchResult) {
  const { artist, title } = splitArtistTitle(result.title)
  switch (result.type) {
    case 'artist':
      return [`Artist: ${result.title}`]
    case 'label':
      return [`Label: ${result.title}`]
    case 'master':
      return [`Master release: ${title}`, `All versions • ${artist}`, formatYearCountry(result)]
    case 'release':
      return [
        `Release: ${title} by ${artist}`,
        formateTruncate(result.formats),
        freeFormText(result.formats),
        generateDescription(result.formats),
        [result.label ?? []].flat().join(', '),
        formatYearCountry(result),
        result.catno ?? '',
      ]
  }
}
