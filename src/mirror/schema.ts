import { count, double, int, key, list, optional, record, text, type RecordOf } from './storage/recordType'

/**
 * The records of the local database. A field that is not listed is dropped on write; a record with a missing or
 * mistyped required field is refused. A stored database of another version, or with other types, is opened empty and
 * downloaded again.
 */
const SCHEMA_VERSION = 10

const optionalText = optional(text)
const texts = list(optionalText)

const Source = record({ sourceUrl: optionalText })
const Image = record({ tiny: optional(Source), thumbnail: optional(Source) })
const ImageNode = record({ node: optional(Image) })
const ImageEdges = record({ edges: list(ImageNode) })

const Artist = record({ vellomiId: double, name: text })
const PrimaryArtist = record({
  artist: optional(Artist),
  displayName: text,
  displayNameLower: optionalText,
  joiningText: optionalText,
})
const Label = record({
  displayName: text,
  displayNameLower: optionalText,
  catalogNumber: optionalText,
  catalogNumberLower: optionalText,
  labelRole: optionalText,
  labelRoleLower: optionalText,
})
const MasterRelease = record({ id: text, siteUrl: text, vellomiId: double })
const Rating = record({ value: double })

const ConvertedPrice = record({ amount: double, currency: text })
const LowestForSalePrice = record({ amount: double, currency: text, converted: optional(ConvertedPrice) })
const ConvertedValue = record({ amount: double, currency: text })
const SalesValue = record({ amount: double, currency: text, converted: optional(ConvertedValue) })
const SalesStats = record({
  maxValue: optional(SalesValue),
  medianValue: optional(SalesValue),
  minValue: optional(SalesValue),
})

const CollectionFormat = record({
  name: optionalText,
  nameLower: optionalText,
  text: optionalText,
  textLower: optionalText,
  description: texts,
})
const CollectionRelease = record({
  id: text,
  formats: list(CollectionFormat),
  vellomiId: double,
  images: optional(ImageEdges),
  labels: list(Label),
  primaryArtists: list(PrimaryArtist),
  title: text,
  released: optionalText,
  siteUrl: optionalText,
  country: optionalText,
  masterRelease: optional(MasterRelease),
  genres: texts,
  styles: texts,
  lowestForSalePrice: optional(LowestForSalePrice),
  copiesForSale: double,
  rating: optional(Rating),
  salesStats: optional(SalesStats),
  formatString: optionalText,
  artistString: optionalText,
  labelString: optionalText,
  catalogNumberString: optionalText,
})
const Folder = record({ vellomiId: int, name: text })
const Note = record({ vellomiId: double, type: text, text: optionalText })

const Format = record({
  name: text,
  nameLower: optionalText,
  quantity: optionalText,
  text: optionalText,
  textLower: optionalText,
  description: texts,
})
const Release = record({
  id: text,
  vellomiId: double,
  title: text,
  titleLower: optionalText,
  primaryArtists: list(PrimaryArtist),
  images: optional(ImageEdges),
  country: optionalText,
  countryLower: optionalText,
  released: optionalText,
  siteUrl: optionalText,
  copiesForSale: double,
  formats: list(Format),
  labels: list(Label),
  genres: texts,
  styles: texts,
  lowestForSalePrice: optional(LowestForSalePrice),
  masterRelease: optional(MasterRelease),
  rating: optional(Rating),
  salesStats: optional(SalesStats),
  artistString: optionalText,
  artistStringLower: optionalText,
  labelString: optionalText,
  labelStringLower: optionalText,
  catalogNumberString: optionalText,
  catalogNumberStringLower: optionalText,
  formatString: optionalText,
  formatStringLower: optionalText,
  addedAt: optionalText,
})
const Notes = record({ html: optionalText, markup: optionalText, plain: optionalText })

const NotStored = record({ value: int, currency: optionalText, firstId: optional(int) })

const byId = (record: Record<string, unknown>) => (typeof record.id === 'string' ? record.id : '')
const onlyOne = () => 1

/** The types that are stored as records of their own, with their primary keys; all others live inside these. */
export const definitions = {
  CollectionItem: {
    key: byId,
    type: record({
      id: key,
      vellomiId: int,
      addedAt: text,
      folder: optional(Folder),
      note: optional(Note),
      release: optional(CollectionRelease),
    }),
  },
  WantlistItem: {
    key: byId,
    type: record({
      id: key,
      addedAt: text,
      release: optional(Release),
      vellomiId: int,
      notes: optional(Notes),
    }),
  },
  UserCounts: { key: onlyOne, type: record({ _id: int, wantlistCount: count, collectionCount: count }) },
  /** How many entries the last download could not store, the currency of its prices, and its first entry. */
  NullCollectionItem: { key: onlyOne, type: NotStored },
  NullWantlistItem: { key: onlyOne, type: NotStored },
}

export type TableName = keyof typeof definitions
export const tableNames = Object.keys(definitions) as TableName[]

export type RecordIn<N extends TableName> = RecordOf<(typeof definitions)[N]['type']>

/** A record as the database gives it. It never changes: a write puts a new one in its place. */
export type Stored<T> = T & {
  /** False once the record of this key was deleted; what was read before stays readable. */
  isValid(): boolean
}

export type CollectionItem = Stored<RecordIn<'CollectionItem'>>
export type CollectionRelease = NonNullable<CollectionItem['release']>
export type WantlistItem = Stored<RecordIn<'WantlistItem'>>
export type WantlistRelease = NonNullable<WantlistItem['release']>
export type UserCounts = Stored<RecordIn<'UserCounts'>>

/** Differs as soon as any rule above does. */
export const SCHEMA = JSON.stringify([
  SCHEMA_VERSION,
  Object.values(definitions).map(({ type }) => type.rule),
])
