import type { FilterSortCollectionData, NodeOf, WantlistQueryData } from '@/core/graphqlDocuments'
import { formatCount } from '@/utils/formatCount'
import type { Input } from './storage/recordType'
import type { RecordIn } from './schema'

export type CollectionNode = NodeOf<NonNullable<FilterSortCollectionData['user']>['collectionItems']>
export type WantlistNode = NodeOf<NonNullable<WantlistQueryData['user']>['wantlist']>

type Text = string | null | undefined
type ReleaseNode = NonNullable<CollectionNode['release']> | NonNullable<WantlistNode['release']>
type FormatNode = { name: Text; text: Text; quantity?: Text; description: readonly (string | null)[] | null }

const NO_YEAR = '--'

const lower = (text: Text) => text?.toLowerCase() ?? ''
const present = <T>(list: readonly (T | null)[] | null | undefined) =>
  (list ?? []).filter((entry) => entry !== null)

const yearOf = (released: Text) => {
  if (!released) return NO_YEAR
  // A phone's engine reads no date from "May 5, 1987".
  const lastYear = / (\d{4})$/.exec(released)?.[1]
  if (lastYear) return lastYear
  // "1987-00-00" and the like name a year, but no date.
  if (released.length === 4 || released.includes('00')) return released.slice(0, 4)
  const date = new Date(released)
  if (Number.isNaN(date.getTime())) return NO_YEAR
  // A calendar date stays in its year wherever the phone is.
  return /^\d{4}-/.test(released) ? released.slice(0, 4) : String(date.getFullYear())
}

const cleanFormat = ({ name, text, description }: FormatNode) => ({
  name: name ?? '',
  nameLower: lower(name),
  text: text ?? '',
  textLower: lower(text),
  description: description ?? [],
})

/** What both lists keep of a release; the records differ in the rest. */
const cleanRelease = (release: ReleaseNode | null | undefined) => ({
  // An id of 0 is none, and a record without one is refused.
  vellomiId: release?.vellomiId || undefined,
  id: release?.id ?? '',
  title: release?.title ?? '',
  primaryArtists: present<{ displayName: Text; joiningText?: Text }>(release?.primaryArtists).map(
    ({ displayName, joiningText }) => ({
      displayName: displayName ?? '',
      displayNameLower: lower(displayName),
      joiningText: joiningText ?? '',
    }),
  ),
  images: { edges: present(release?.images?.edges) },
  country: release?.country ?? '',
  released: yearOf(release?.released),
  siteUrl: release?.siteUrl ?? '',
  copiesForSale: release?.copiesForSale ?? 0,
  labels: present(release?.labels).map(({ displayName, catalogNumber, labelRole }) => ({
    displayName: displayName ?? '',
    displayNameLower: lower(displayName),
    catalogNumber: catalogNumber ?? '',
    catalogNumberLower: lower(catalogNumber),
    labelRole: labelRole ?? '',
    labelRoleLower: lower(labelRole),
  })),
  genres: release?.genres ?? [],
  styles: release?.styles ?? [],
  masterRelease: release?.masterRelease
    ? { ...release.masterRelease, siteUrl: release.masterRelease.siteUrl ?? '' }
    : null,
  salesStats: release?.salesStats ?? null,
  formatString: release?.formats?.[0]?.name ?? '',
  artistString: release?.primaryArtists?.[0]?.displayName ?? '',
  labelString: release?.labels?.[0]?.displayName ?? '',
  catalogNumberString: release?.labels?.[0]?.catalogNumber ?? '',
})

/** The local record of a copy. It may lack what the database asks for, and is then refused there. */
export const sanitizeCollectionReleaseData = (
  node: CollectionNode | null | undefined,
): Input<RecordIn<'CollectionItem'>> => ({
  id: node?.id ?? '',
  addedAt: node?.addedAt ?? '',
  vellomiId: node?.vellomiId || undefined,
  ...(node?.folder && { folder: { ...node.folder, name: node.folder.name ?? '' } }),
  release: {
    ...cleanRelease(node?.release),
    formats: present(node?.release?.formats).map(cleanFormat),
    lowestForSalePrice: node?.release?.lowestForSalePrice ?? null,
    rating: null,
  },
})

/** The same, but null for a copy whose release names no format, which is not shown anywhere. */
export const copyToStore = (node: CollectionNode | null | undefined) =>
  node?.release?.formats?.[0]?.name ? sanitizeCollectionReleaseData(node) : null

/** The local record of a wantlist entry; null when the entry names no release. */
export const sanitizeWantlistReleaseData = (
  node: WantlistNode | null | undefined,
): Input<RecordIn<'WantlistItem'>> | null => {
  if (!node?.release?.id) return null
  const release = cleanRelease(node.release)
  return {
    id: node.id,
    addedAt: node.addedAt ?? '',
    vellomiId: node.vellomiId || undefined,
    ...(node.notes && { notes: node.notes }),
    release: {
      ...release,
      titleLower: lower(release.title),
      countryLower: lower(release.country),
      formats: present(node.release.formats).map((format) => ({
        ...cleanFormat(format),
        quantity: format.quantity ?? '',
      })),
      lowestForSalePrice: node.release.lowestPrice,
      // A release that nobody has rated may come with an empty rating.
      rating: node.release.rating?.value == null ? null : node.release.rating,
      formatStringLower: lower(release.formatString),
      artistStringLower: lower(release.artistString),
      labelStringLower: lower(release.labelString),
      catalogNumberStringLower: lower(release.catalogNumberString),
    },
  }
}

const SUFFIXES = [
  { from: 1_000_000_000, suffix: 'B' },
  { from: 1_000_000, suffix: 'M' },
  { from: 1_000, suffix: 'K' },
]

/** 1234 as "1.2K"; below 1000 the number as the device writes it. */
export const formatNumberWithSuffix = (value: number) => {
  const unit = SUFFIXES.find(({ from }) => value >= from)
  if (!unit) return formatCount(value)
  return (value / unit.from).toFixed(1).replace(/\.0$/, '') + unit.suffix
}

/** "$1,234.56" as "$1.2K". */
export const formatCurrency = (price: string | null | undefined) => {
  if (!price) return ''
  const sign = /^[^\d.-]*/.exec(price)?.[0] ?? ''
  const amount = Number.parseFloat(price.replace(/[^\d.-]/g, ''))
  return Number.isNaN(amount) ? price : sign + formatNumberWithSuffix(Math.floor(amount))
}
