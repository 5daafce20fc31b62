// Written by scripts/generate.ts from schema.graphql and the documents. Do not edit.
export const AddressRole = {
  BuyerBilling: 'BUYER_BILLING',
  BuyerShipping: 'BUYER_SHIPPING',
  SellerBilling: 'SELLER_BILLING',
  SellerBusiness: 'SELLER_BUSINESS',
  SellerReturn: 'SELLER_RETURN',
  SellerShipping: 'SELLER_SHIPPING',
} as const
export type AddressRole = (typeof AddressRole)[keyof typeof AddressRole]

export const AppleMusicContentRating = { Clean: 'CLEAN', Explicit: 'EXPLICIT' } as const
export type AppleMusicContentRating = (typeof AppleMusicContentRating)[keyof typeof AppleMusicContentRating]

export const ArtistHeaderType = { Credit: 'CREDIT', Releasetype: 'RELEASETYPE' } as const
export type ArtistHeaderType = (typeof ArtistHeaderType)[keyof typeof ArtistHeaderType]

export const ArtistReleaseGroupOrderByField = {
  Country: 'COUNTRY',
  Format: 'FORMAT',
  Label: 'LABEL',
  Title: 'TITLE',
  Year: 'YEAR',
} as const
export type ArtistReleaseGroupOrderByField =
  (typeof ArtistReleaseGroupOrderByField)[keyof typeof ArtistReleaseGroupOrderByField]

export const ArtistReleasesOrderField = { Year: 'YEAR' } as const
export type ArtistReleasesOrderField =
  (typeof ArtistReleasesOrderField)[keyof typeof ArtistReleasesOrderField]

export const ArtistVisibility = { Hidden: 'HIDDEN', Visible: 'VISIBLE' } as const
export type ArtistVisibility = (typeof ArtistVisibility)[keyof typeof ArtistVisibility]

export const BarcodeType = {
  Asin: 'ASIN',
  Barcode: 'BARCODE',
  DepositoLegal: 'DEPOSITO_LEGAL',
  DistributionCode: 'DISTRIBUTION_CODE',
  Isrc: 'ISRC',
  LabelCode: 'LABEL_CODE',
  MasteringSidCode: 'MASTERING_SID_CODE',
  MatrixRunout: 'MATRIX_RUNOUT',
  MouldSidCode: 'MOULD_SID_CODE',
  Other: 'OTHER',
  PressingPlantId: 'PRESSING_PLANT_ID',
  PriceCode: 'PRICE_CODE',
  RightsSociety: 'RIGHTS_SOCIETY',
  SparsCode: 'SPARS_CODE',
} as const
export type BarcodeType = (typeof BarcodeType)[keyof typeof BarcodeType]

export const CheckoutUserRole = { Buyer: 'BUYER', Seller: 'SELLER' } as const
export type CheckoutUserRole = (typeof CheckoutUserRole)[keyof typeof CheckoutUserRole]

export const CollectionFolderOrderByField = { Name: 'NAME' } as const
export type CollectionFolderOrderByField =
  (typeof CollectionFolderOrderByField)[keyof typeof CollectionFolderOrderByField]

export const CollectionItemOrderByField = {
  Added: 'ADDED',
  Artist: 'ARTIST',
  Catno: 'CATNO',
  Format: 'FORMAT',
  Label: 'LABEL',
  Maximumvalue: 'MAXIMUMVALUE',
  Medianvalue: 'MEDIANVALUE',
  Minimumvalue: 'MINIMUMVALUE',
  Rating: 'RATING',
  Title: 'TITLE',
  Year: 'YEAR',
} as const
export type CollectionItemOrderByField =
  (typeof CollectionItemOrderByField)[keyof typeof CollectionItemOrderByField]

export const CollectionNoteTypeOrderByField = { Name: 'NAME', Position: 'POSITION' } as const
export type CollectionNoteTypeOrderByField =
  (typeof CollectionNoteTypeOrderByField)[keyof typeof CollectionNoteTypeOrderByField]

export const CollectionPrivacySetting = { Private: 'PRIVATE', Public: 'PUBLIC' } as const
export type CollectionPrivacySetting =
  (typeof CollectionPrivacySetting)[keyof typeof CollectionPrivacySetting]

export const Currency = {
  Aud: 'AUD',
  Brl: 'BRL',
  Cad: 'CAD',
  Chf: 'CHF',
  Dkk: 'DKK',
  Eur: 'EUR',
  Gbp: 'GBP',
  Jpy: 'JPY',
  Mxn: 'MXN',
  Nzd: 'NZD',
  Sek: 'SEK',
  Usd: 'USD',
  Zar: 'ZAR',
} as const
export type Currency = (typeof Currency)[keyof typeof Currency]

export const DashboardItemType = { List: 'LIST' } as const
export type DashboardItemType = (typeof DashboardItemType)[keyof typeof DashboardItemType]

export const DashboardPosition = { Left: 'LEFT', Right: 'RIGHT' } as const
export type DashboardPosition = (typeof DashboardPosition)[keyof typeof DashboardPosition]

export const DataQuality = {
  CompleteAndCorrect: 'COMPLETE_AND_CORRECT',
  Correct: 'CORRECT',
  EntirelyIncorrect: 'ENTIRELY_INCORRECT',
  NeedsMajorChanges: 'NEEDS_MAJOR_CHANGES',
  NeedsMinorChanges: 'NEEDS_MINOR_CHANGES',
  NeedsVote: 'NEEDS_VOTE',
  Unknown: 'UNKNOWN',
} as const
export type DataQuality = (typeof DataQuality)[keyof typeof DataQuality]

export const FeedbackRating = { Negative: 'NEGATIVE', Neutral: 'NEUTRAL', Positive: 'POSITIVE' } as const
export type FeedbackRating = (typeof FeedbackRating)[keyof typeof FeedbackRating]

export const FlatFileCollectionStatus = {
  Completed: 'COMPLETED',
  Error: 'ERROR',
  Processing: 'PROCESSING',
} as const
export type FlatFileCollectionStatus =
  (typeof FlatFileCollectionStatus)[keyof typeof FlatFileCollectionStatus]

export const FlatFileCollectionWhat = {
  Export: 'EXPORT',
  Import: 'IMPORT',
  ImportCreate: 'IMPORT_CREATE',
  ImportDelete: 'IMPORT_DELETE',
  ImportReplace: 'IMPORT_REPLACE',
  ImportUpdate: 'IMPORT_UPDATE',
} as const
export type FlatFileCollectionWhat = (typeof FlatFileCollectionWhat)[keyof typeof FlatFileCollectionWhat]

export const FlatFileFormat = { Csv: 'CSV', Pdf: 'PDF' } as const
export type FlatFileFormat = (typeof FlatFileFormat)[keyof typeof FlatFileFormat]

export const FlatFileWhat = {
  Export: 'EXPORT',
  ImportResults: 'IMPORT_RESULTS',
  ImportSource: 'IMPORT_SOURCE',
} as const
export type FlatFileWhat = (typeof FlatFileWhat)[keyof typeof FlatFileWhat]

export const ImageCropMode = { Fill: 'FILL', Fit: 'FIT' } as const
export type ImageCropMode = (typeof ImageCropMode)[keyof typeof ImageCropMode]

export const ImageStatus = { Active: 'ACTIVE', Disabled: 'DISABLED', Pending: 'PENDING' } as const
export type ImageStatus = (typeof ImageStatus)[keyof typeof ImageStatus]

export const InterestType = {
  Collection: 'COLLECTION',
  Contributing: 'CONTRIBUTING',
  Lists: 'LISTS',
  NewReleases: 'NEW_RELEASES',
  Research: 'RESEARCH',
  Selling: 'SELLING',
  Shopping: 'SHOPPING',
} as const
export type InterestType = (typeof InterestType)[keyof typeof InterestType]

export const InventoryItemCondition = {
  Fair: 'FAIR',
  Generic: 'GENERIC',
  Good: 'GOOD',
  GoodPlus: 'GOOD_PLUS',
  Mint: 'MINT',
  NearMint: 'NEAR_MINT',
  NotGraded: 'NOT_GRADED',
  NoCover: 'NO_COVER',
  Poor: 'POOR',
  VeryGood: 'VERY_GOOD',
  VeryGoodPlus: 'VERY_GOOD_PLUS',
} as const
export type InventoryItemCondition = (typeof InventoryItemCondition)[keyof typeof InventoryItemCondition]

export const InventoryItemStatus = {
  Deleted: 'DELETED',
  Draft: 'DRAFT',
  Expired: 'EXPIRED',
  ForSale: 'FOR_SALE',
  Pending: 'PENDING',
  Sold: 'SOLD',
  Suspended: 'SUSPENDED',
  Violation: 'VIOLATION',
} as const
export type InventoryItemStatus = (typeof InventoryItemStatus)[keyof typeof InventoryItemStatus]

export const InventoryJobAction = {
  BulkDelete: 'BULK_DELETE',
  BulkPriceUpdate: 'BULK_PRICE_UPDATE',
  BulkUpdate: 'BULK_UPDATE',
  Export: 'EXPORT',
  ImportCreate: 'IMPORT_CREATE',
  ImportDelete: 'IMPORT_DELETE',
  ImportUpdate: 'IMPORT_UPDATE',
} as const
export type InventoryJobAction = (typeof InventoryJobAction)[keyof typeof InventoryJobAction]

export const InventoryJobStatus = {
  Aborted: 'ABORTED',
  Created: 'CREATED',
  Done: 'DONE',
  Failed: 'FAILED',
  Rejected: 'REJECTED',
  Requested: 'REQUESTED',
  Working: 'WORKING',
} as const
export type InventoryJobStatus = (typeof InventoryJobStatus)[keyof typeof InventoryJobStatus]

export const InventorySortField = {
  CreatedDate: 'CREATED_DATE',
  Id: 'ID',
  MediaCondition: 'MEDIA_CONDITION',
  Price: 'PRICE',
  Quantity: 'QUANTITY',
  ReleaseArtist: 'RELEASE_ARTIST',
  ReleaseCatalogNumber: 'RELEASE_CATALOG_NUMBER',
  ReleaseFormat: 'RELEASE_FORMAT',
  ReleaseLabel: 'RELEASE_LABEL',
  ReleaseTitle: 'RELEASE_TITLE',
  SleeveCondition: 'SLEEVE_CONDITION',
  Status: 'STATUS',
  UpdatedDate: 'UPDATED_DATE',
  Weight: 'WEIGHT',
} as const
export type InventorySortField = (typeof InventorySortField)[keyof typeof InventorySortField]

export const ItemType = {
  Artist: 'ARTIST',
  Label: 'LABEL',
  MasterRelease: 'MASTER_RELEASE',
  Release: 'RELEASE',
} as const
export type ItemType = (typeof ItemType)[keyof typeof ItemType]

export const ItemsIWantSortDimension = {
  Artist: 'ARTIST',
  Country: 'COUNTRY',
  ListedDate: 'LISTED_DATE',
  MediaCondition: 'MEDIA_CONDITION',
  Price: 'PRICE',
  SeleeveCondition: 'SELEEVE_CONDITION',
  Seller: 'SELLER',
  SellerRating: 'SELLER_RATING',
  SellerRatingCount: 'SELLER_RATING_COUNT',
  ShipsFrom: 'SHIPS_FROM',
  Title: 'TITLE',
  Year: 'YEAR',
} as const
export type ItemsIWantSortDimension = (typeof ItemsIWantSortDimension)[keyof typeof ItemsIWantSortDimension]

export const ItemsIWantSortDirection = { Ascending: 'ASCENDING', Descending: 'DESCENDING' } as const
export type ItemsIWantSortDirection = (typeof ItemsIWantSortDirection)[keyof typeof ItemsIWantSortDirection]

export const LabelReleaseGroupOrderByField = {
  Artist: 'ARTIST',
  Catno: 'CATNO',
  Country: 'COUNTRY',
  Format: 'FORMAT',
  Title: 'TITLE',
  Year: 'YEAR',
} as const
export type LabelReleaseGroupOrderByField =
  (typeof LabelReleaseGroupOrderByField)[keyof typeof LabelReleaseGroupOrderByField]

export const LabelReleaseGroupsGroupByField = { Catno: 'CATNO', Master: 'MASTER' } as const
export type LabelReleaseGroupsGroupByField =
  (typeof LabelReleaseGroupsGroupByField)[keyof typeof LabelReleaseGroupsGroupByField]

export const LabelReleasesOrderField = {
  Artist: 'ARTIST',
  Catno: 'CATNO',
  Format: 'FORMAT',
  Title: 'TITLE',
  Year: 'YEAR',
} as const
export type LabelReleasesOrderField = (typeof LabelReleasesOrderField)[keyof typeof LabelReleasesOrderField]

export const LabelVisibility = { Hidden: 'HIDDEN', Visible: 'VISIBLE' } as const
export type LabelVisibility = (typeof LabelVisibility)[keyof typeof LabelVisibility]

export const Language = {
  English: 'ENGLISH',
  French: 'FRENCH',
  German: 'GERMAN',
  Italian: 'ITALIAN',
  Japanese: 'JAPANESE',
  Korean: 'KOREAN',
  PortugueseBr: 'PORTUGUESE_BR',
  Russian: 'RUSSIAN',
  Spanish: 'SPANISH',
} as const
export type Language = (typeof Language)[keyof typeof Language]

export const ListPrivacySetting = { Private: 'PRIVATE', Public: 'PUBLIC' } as const
export type ListPrivacySetting = (typeof ListPrivacySetting)[keyof typeof ListPrivacySetting]

export const ListsOrderByField = { Created: 'CREATED', Modified: 'MODIFIED', Name: 'NAME' } as const
export type ListsOrderByField = (typeof ListsOrderByField)[keyof typeof ListsOrderByField]

export const MasterReleaseDataQuality = {
  Correct: 'CORRECT',
  NeedsChanges: 'NEEDS_CHANGES',
  NewSubmission: 'NEW_SUBMISSION',
  ReviewChanges: 'REVIEW_CHANGES',
} as const
export type MasterReleaseDataQuality =
  (typeof MasterReleaseDataQuality)[keyof typeof MasterReleaseDataQuality]

export const MasterReleaseVersionOrderByField = {
  Catno: 'CATNO',
  Country: 'COUNTRY',
  Format: 'FORMAT',
  Label: 'LABEL',
  Title: 'TITLE',
  Year: 'YEAR',
} as const
export type MasterReleaseVersionOrderByField =
  (typeof MasterReleaseVersionOrderByField)[keyof typeof MasterReleaseVersionOrderByField]

export const NoteFieldType = { Dropdown: 'DROPDOWN', Textarea: 'TEXTAREA' } as const
export type NoteFieldType = (typeof NoteFieldType)[keyof typeof NoteFieldType]

export const OrderByDirection = { Asc: 'ASC', Desc: 'DESC' } as const
export type OrderByDirection = (typeof OrderByDirection)[keyof typeof OrderByDirection]

export const PriceChangeDirection = { Decrease: 'DECREASE', Increase: 'INCREASE' } as const
export type PriceChangeDirection = (typeof PriceChangeDirection)[keyof typeof PriceChangeDirection]

export const PriceChangeType = { Exact: 'EXACT', Flat: 'FLAT', Percent: 'PERCENT' } as const
export type PriceChangeType = (typeof PriceChangeType)[keyof typeof PriceChangeType]

export const ReleaseDataQuality = {
  Correct: 'CORRECT',
  NeedsChanges: 'NEEDS_CHANGES',
  NewSubmission: 'NEW_SUBMISSION',
  ReviewChanges: 'REVIEW_CHANGES',
} as const
export type ReleaseDataQuality = (typeof ReleaseDataQuality)[keyof typeof ReleaseDataQuality]

export const ReleaseLabelRole = {
  AuthoringAt: 'AUTHORING_AT',
  Copyright: 'COPYRIGHT',
  CorporateOwner: 'CORPORATE_OWNER',
  DesignedAt: 'DESIGNED_AT',
  DistributedBy: 'DISTRIBUTED_BY',
  DuplicatedBy: 'DUPLICATED_BY',
  EditedAt: 'EDITED_AT',
  EngineeredAt: 'ENGINEERED_AT',
  ExclusiveRetailer: 'EXCLUSIVE_RETAILER',
  ExportedBy: 'EXPORTED_BY',
  FilmedAt: 'FILMED_AT',
  FundedBy: 'FUNDED_BY',
  GlassMasteredAt: 'GLASS_MASTERED_AT',
  Label: 'LABEL',
  LacquerCutAt: 'LACQUER_CUT_AT',
  LicensedFrom: 'LICENSED_FROM',
  LicensedThrough: 'LICENSED_THROUGH',
  LicensedTo: 'LICENSED_TO',
  MadeBy: 'MADE_BY',
  ManufacturedBy: 'MANUFACTURED_BY',
  ManufacturedFor: 'MANUFACTURED_FOR',
  MarketedBy: 'MARKETED_BY',
  MasteredAt: 'MASTERED_AT',
  MixedAt: 'MIXED_AT',
  OverdubbedAt: 'OVERDUBBED_AT',
  PhonographicCopyright: 'PHONOGRAPHIC_COPYRIGHT',
  PlatedAt: 'PLATED_AT',
  PressedBy: 'PRESSED_BY',
  PrintedBy: 'PRINTED_BY',
  ProducedAt: 'PRODUCED_AT',
  ProducedFor: 'PRODUCED_FOR',
  PublishedBy: 'PUBLISHED_BY',
  RecordedAt: 'RECORDED_AT',
  RecordedBy: 'RECORDED_BY',
  RecordCompany: 'RECORD_COMPANY',
  RemasteredAt: 'REMASTERED_AT',
  RemixedAt: 'REMIXED_AT',
  Series: 'SERIES',
  TrademarkOwner: 'TRADEMARK_OWNER',
} as const
export type ReleaseLabelRole = (typeof ReleaseLabelRole)[keyof typeof ReleaseLabelRole]

export const ReleaseStatus = {
  Accepted: 'ACCEPTED',
  Deleted: 'DELETED',
  Draft: 'DRAFT',
  Rejected: 'REJECTED',
  Unknown: 'UNKNOWN',
} as const
export type ReleaseStatus = (typeof ReleaseStatus)[keyof typeof ReleaseStatus]

export const ReleaseType = {
  Albums: 'ALBUMS',
  Compilations: 'COMPILATIONS',
  DjMixes: 'DJ_MIXES',
  Miscellaneous: 'MISCELLANEOUS',
  Mixes: 'MIXES',
  SinglesEps: 'SINGLES_EPS',
  Videos: 'VIDEOS',
} as const
export type ReleaseType = (typeof ReleaseType)[keyof typeof ReleaseType]

export const ReleaseVisibility = { Deleted: 'DELETED', Public: 'PUBLIC', Unlisted: 'UNLISTED' } as const
export type ReleaseVisibility = (typeof ReleaseVisibility)[keyof typeof ReleaseVisibility]

export const SearchOrderByField = {
  DateAdded: 'DATE_ADDED',
  DateChanged: 'DATE_CHANGED',
  Have: 'HAVE',
  Relevance: 'RELEVANCE',
  Title: 'TITLE',
  Trending: 'TRENDING',
  Want: 'WANT',
  Year: 'YEAR',
} as const
export type SearchOrderByField = (typeof SearchOrderByField)[keyof typeof SearchOrderByField]

export const SearchType = { Artist: 'ARTIST', Label: 'LABEL', Master: 'MASTER', Release: 'RELEASE' } as const
export type SearchType = (typeof SearchType)[keyof typeof SearchType]

export const SellerType = { Business: 'BUSINESS', Hobby: 'HOBBY' } as const
export type SellerType = (typeof SellerType)[keyof typeof SellerType]

export const SortOrder = { Asc: 'ASC', Desc: 'DESC' } as const
export type SortOrder = (typeof SortOrder)[keyof typeof SortOrder]

export const StreamingServiceName = { AppleMusic: 'APPLE_MUSIC', Spotify: 'SPOTIFY' } as const
export type StreamingServiceName = (typeof StreamingServiceName)[keyof typeof StreamingServiceName]

export const TrackType = { Heading: 'HEADING', Index: 'INDEX', Other: 'OTHER', Track: 'TRACK' } as const
export type TrackType = (typeof TrackType)[keyof typeof TrackType]

export const UnavailableReason = { Country: 'COUNTRY', Rating: 'RATING' } as const
export type UnavailableReason = (typeof UnavailableReason)[keyof typeof UnavailableReason]

export const UnsellableReason = { Blocked: 'BLOCKED', Digital: 'DIGITAL', NoListings: 'NO_LISTINGS' } as const
export type UnsellableReason = (typeof UnsellableReason)[keyof typeof UnsellableReason]

export const WantlistOrderByField = {
  Added: 'ADDED',
  Artist: 'ARTIST',
  Catno: 'CATNO',
  Format: 'FORMAT',
  Label: 'LABEL',
  Rating: 'RATING',
  Title: 'TITLE',
  Year: 'YEAR',
} as const
export type WantlistOrderByField = (typeof WantlistOrderByField)[keyof typeof WantlistOrderByField]

export const WantlistPrivacySetting = { Private: 'PRIVATE', Public: 'PUBLIC' } as const
export type WantlistPrivacySetting = (typeof WantlistPrivacySetting)[keyof typeof WantlistPrivacySetting]

export type CollectionItemOrder = { field: CollectionItemOrderByField; direction: OrderByDirection }

export type WantlistOrder = { field: WantlistOrderByField; direction: OrderByDirection }

export type CollectionSearchFilterInput = {
  formats?: Array<string> | null
  artists?: Array<string> | null
  labels?: Array<string> | null
  years?: Array<string> | null
  genres?: Array<string> | null
  styles?: Array<string> | null
}

export type AddCollectionAPIItemInput = { vellomiReleaseId: number }

export type RemoveCollectionItemInput = { vellomiId: number }

export type RemoveReleaseFromWantlistInput = { releaseVellomiId: number }

export type ArtistReleaseGroupPaginationInput = {
  artistPages: Array<number>
  orderBy: ArtistReleaseGroupOrder
  desiredPage: number
  perPage: number
  allHeaders: Array<ArtistReleaseGroupHeaderInput>
}

export type ArtistReleaseGroupOrder = {
  field?: ArtistReleaseGroupOrderByField | null
  direction?: OrderByDirection | null
}

export type ArtistReleaseGroupHeaderInput = { headerName: string; headerType: ArtistHeaderType }

export type ListsOrder = { field: ListsOrderByField; direction: OrderByDirection }

export type SearchOrder = { field: SearchOrderByField; direction: OrderByDirection }
