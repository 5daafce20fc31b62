import type { Route } from '@react-navigation/native'
import type { Grade } from '@/constants/conditions'
import type { ROUTES, RouteTree } from '@/constants/routes'
import type { WantlistItem, WantlistRelease } from '@/mirror/schema'
import type { Copy } from '@/state/api/collectionRequests'
import type {
  ArtistRecord,
  CartOrder,
  CollectionCopies,
  CollectionField,
  Contributions,
  CopyChanges,
  Folder,
  ImageRecord,
  LabelRecord,
  Listing,
  ListingEdit,
  MarketplaceItem,
  MarketplacePurchase,
  Master,
  Message,
  NewListing,
  Offer,
  PriceHistory,
  RelatedArtist,
  Release,
  Review,
  StorefrontSeller,
} from '@/state/records'
import type { End } from '@/state/write'
import type { processFormats } from '@/utils/processFormats'

type Routes = typeof ROUTES
type Id = number | string
type UserRef = { username: string }
/** The record that led to a master's page: the master itself, a search result or a list entry. */
type MasterRef = Partial<Pick<Master, 'id' | 'master_id'>>

/** What the page of a release's copies shows about the release. The copies in the local collection contain it. */
export type OwnedRelease = {
  vellomiId: number
  title: string
  released?: string | null
  country?: string | null
  primaryArtists: readonly { displayName: string }[]
  labels: readonly { displayName: string; catalogNumber?: string | null; labelRole?: string | null }[]
  formats: Parameters<typeof processFormats>[0]
  images?: {
    edges: readonly ({ node?: { thumbnail?: { sourceUrl?: string | null } | null } | null } | null)[]
  } | null
}

/**
 * What each screen is opened with. To add a screen, or to say more exactly which record it takes, change its row.
 * Screens without a row take nothing.
 */
type Rows = {
  // Database pages. `resource_url` is the address of the record below the REST API, such as "/releases/123".
  SEARCH_RELEASE_ALBUM: {
    resource_url: string
    release_id?: Id
    in_wantlist?: number
    in_collection?: number
  }
  MASTER_RELEASE: { master_url: string; release_id?: Id; masterAlbumData?: MasterRef | null }
  SEARCH_ARTIST_ALBUM: { resource_url: string }
  SEARCH_LABEL: { resource_url: string }
  MASTER_RELEASE_VERSIONS: { master_url: string; masterAlbumData?: MasterRef | null }
  MASTER_RELEASE_NOTES: { source?: { html: string }; data: Master; versions: number }
  RELEASE_REVIEWS: {
    type: 'release' | 'master'
    releaseId: number
    releaseData?: Release
    count?: number
    selfRating?: number
    initialReviews?: readonly Review[]
  }
  RELEASE_DETAILS: { releaseId: number; releaseData?: Release }
  RELEASE_CREDITS: { releaseId: number; releaseData?: Release }
  RELEASE_LISTS: { albumID: Id; albumName: string; type: 'release' | 'masterRelease' | 'artist' | 'label' }
  VIDEOS_LIST: { data: Release | Master; type: 'release' | 'master' }
  SALES_HISTORY: { data: Release; release_id: Id; priceData?: PriceHistory }
  ARTIST_RELEASE: { searchArtistSuccess: ArtistRecord }
  FULL_PROFILE: { artistData: ArtistRecord }
  GROUP_ARTIST_LIST: { title: string; totalMembers: readonly RelatedArtist[]; type: 'members' | 'groups' }
  LABEL_RELEASE: { searchLabelSuccess: LabelRecord }
  LABEL_FULL_PROFILE: { labelData: LabelRecord }
  IMAGE_GALLERY: { imageListData: readonly ImageRecord[]; selectedIndex?: number; imageLabel?: string }
  IMAGE_GALLERY_OVERVIEW: { imageListData: readonly ImageRecord[] }
  IMAGE_GALLERY_DETAIL: { item: ImageRecord }

  // Search and discovery
  SEARCH_PREDICTIVE:
    | {
        searchString?: string
        isBarcodeScanned?: boolean
        showPredictive?: boolean
        predctiveRequestID?: number
      }
    | undefined
  BARCODE_SCANNER: { hasPermission: boolean; routes?: RouteTree } | undefined
  GENRE_DETAILS: { item_name: string }
  STYLE_DETAILS: { item_name: string }
  FILTERED_TRENDING_RELEASE: {
    type: 'hot' | 'have'
    filter: 'genre' | 'style'
    name: string
    decade?: number
  }
  DISCOVER_DETAILS: { type: string }

  // Collection and wantlist
  /** With a name, the collection shows that artist's copies. */
  COLLECTION_RELEASE: { artist_name?: string } | undefined
  COLLECTION_DETAILS: { release: OwnedRelease; header?: string }
  EDIT_COLLECTION_DETAILS: {
    item: Copy
    /** Undefined if they could not be loaded. */
    fields?: readonly CollectionField[]
    availableFolders: readonly Folder[]
    releaseVellomiId: number
    /** Called with only what the user has changed. The form stays open until all of it is saved. */
    onSave: (changes: CopyChanges) => Promise<End>
  }
  ADD_TO_COLLECTION: {
    searchReleaseData: Release
    /** Called with the user's copies of the release after the add, or with false if they could not be loaded. */
    addSuccess?: (copies: CollectionCopies | false) => void
  }
  MULTI_ADD_TO_COLLECTION: { handleSuccess?: () => void } | undefined
  /** With a name and the time of the request, the wantlist shows that artist's releases. */
  WANTLIST_SCREEN: { artist_name?: string | null; _nav_ts?: number | null } | undefined
  WANTLIST_DETAIL: { wantlistItem: WantlistItem; wantListDetail?: WantlistRelease }

  // Buying
  /** A link knows only the listing's id. */
  RELEASE_MARKETPLACE_LISTING: {
    item: Listing | MarketplaceItem | { id: Id }
    release_id?: number
    isFromWantlist?: boolean
  }
  MARKETPLACE_LISTING: {
    type: 'release_id' | 'master_id' | 'm_label_id' | 'm_artist_id'
    albumID: Id
    resource_url: string
  }
  SELLER_INVENTORY: { seller: StorefrontSeller; filterApplied?: boolean }
  SHIPPINGANDSELLERTERMS: { itemDetails: Listing }
  SELLER_TERMS_CONDITION: { item: CartOrder }
  SHOP_CHECKOUT: { item: CartOrder }
  PAY_NOW: { purchaseId: Id; fromCheckout?: boolean }
  PURCHASE_COMPLETE: { sellerName: string; totalPrice: string; productDetails: MarketplacePurchase }
  PAYMENT_CONFIRMATION: { purchaseId: Id }
  PURCHASE_DETAILS: { purchaseId: Id }

  // Selling
  SELLING: { selectedItem?: 'Orders' | 'Inventory' | 'Offers'; selectedItemId?: Id } | undefined
  ORDER_DETAILS: { orderId: Id }
  FEEDBACK: { userName: string; type: 'Buyer' | 'Seller' }
  /** With `itemId` that order opens at once. */
  ORDERS: { itemId?: Id } | undefined
  SELL_A_COPY: {
    /** Tells the forms for two releases apart. */
    releaseId: number
    /** Resolves to whether the copy is on sale. */
    addToInventory: (listing: NewListing) => Promise<boolean>
  }
  /** With `itemId` that listing or offer opens at once. */
  SELF_INVENTORY: { itemId?: Id } | undefined
  SELLER_OFFERS: { itemId?: Id } | undefined
  SELF_INVENTORY_DETAILS: { item_id: number }
  EDIT_INVENTORY:
    | Partial<{
        /** The form reads the listing anew, and shows the values below until it has. */
        item_id: number
        /** Called with only what the seller has changed. Resolves to whether it is saved. */
        onSave: (changes: Partial<ListingEdit>) => Promise<boolean>
        currAbbr: string
        initialValue: number
        initialAllowOffers: boolean
        initialMediaConditions: Grade
        availableMediaConditions: readonly Grade[]
        initialSleeveConditions: Grade
        availableSleeveConditions: readonly Grade[]
        initialWeight: number
        initialAutoWeight: boolean
        estimatedWeight: number
        initialComments: string
        initialExternalId: string
        initialLocation: string
        initialStatus: string
      }>
    | undefined
  OFFER_DETAILS: { item: Offer }
  SELLER_OFFER_DETAILS: { itemId: Id }

  // Community
  MESSAGES: { userName?: string; fromProfile?: boolean } | undefined
  MESSAGES_DETAILS: { item: Message; activeTab: 'Inbox' | 'Sent' | 'Trash' | 'Spam' }
  PUBLIC_PROFILE: { userName: string }
  PUBLIC_COLLECTION: { userInfo: UserRef }
  PUBLIC_WANTLIST: { userInfo: UserRef & { curr_abbr?: string } }
  PUBLIC_CONTRIBUTION: { contributionData: Contributions; userName: string }
  USER_LISTS: { userName: string }
  LIST_DETAILS: { vellomiId: number }
}

export type RouteParams = {
  [Name in Routes[keyof Routes]]: Name extends keyof Rows ? Rows[Name] : undefined
}

type Plain = string | number | boolean

/** The name of a parameter, or the path to a field of a record: "releaseId", "item.seller.username". */
type PathIn<Params, Steps extends 3 | 2 | 1 = 3> = {
  [Key in keyof Params & string]:
    Key | (Steps extends 1 ? never : `${Key}.${FieldIn<NonNullable<Params[Key]>, Steps extends 3 ? 2 : 1>}`)
}[keyof Params & string]
type FieldIn<Value, Steps extends 2 | 1> = Value extends Plain | readonly unknown[]
  ? never
  : PathIn<Value, Steps>

/**
 * For some screens, only these parameters tell what is shown; the others may differ for the same thing. A screen without
 * a row shows the same thing only if all its parameters are the same.
 */
const identifyingParams: { readonly [Name in keyof Rows]?: readonly PathIn<NonNullable<Rows[Name]>>[] } = {
  COLLECTION_RELEASE: [],
  WANTLIST_SCREEN: [],
  WANTLIST_DETAIL: ['wantlistItem.id'],
  BARCODE_SCANNER: [],
  SEARCH_PREDICTIVE: ['searchString'],
  COLLECTION_DETAILS: ['release.vellomiId'],
  SEARCH_RELEASE_ALBUM: ['resource_url'],
  SEARCH_ARTIST_ALBUM: ['resource_url'],
  SEARCH_LABEL: ['resource_url'],
  ARTIST_RELEASE: ['searchArtistSuccess.id'],
  FULL_PROFILE: ['artistData.id'],
  GROUP_ARTIST_LIST: ['title', 'type'],
  LABEL_RELEASE: ['searchLabelSuccess.id'],
  LABEL_FULL_PROFILE: ['labelData.id'],
  MASTER_RELEASE: ['master_url'],
  MASTER_RELEASE_VERSIONS: ['master_url'],
  RELEASE_REVIEWS: ['type', 'releaseId'],
  RELEASE_DETAILS: ['releaseId'],
  RELEASE_CREDITS: ['releaseId'],
  SALES_HISTORY: ['release_id'],
  SHOP_CHECKOUT: ['item.seller.username'],
  PAY_NOW: ['purchaseId'],
  SELLER_INVENTORY: ['seller.username', 'filterApplied'],
  MESSAGES: [],
  MESSAGES_DETAILS: ['item.id'],
  PUBLIC_COLLECTION: ['userInfo.username'],
  PUBLIC_WANTLIST: ['userInfo.username'],
  PUBLIC_CONTRIBUTION: ['userName'],
}

/** The parameters of any screen, as the navigator holds them. */
type AnyParams = Route<string>['params']

const identifyingPaths = (name: string, params: AnyParams = {}) => {
  const table: { readonly [name: string]: readonly string[] | undefined } = identifyingParams
  return table[name] ?? Object.keys(params)
}

/** Whether a screen shows the same release, artist, user ... with either set of parameters. */
export const showsSameThing = (name: string, one: AnyParams, other: AnyParams) =>
  identifyingPaths(name, { ...one, ...other }).every(
    (path) => comparable(one, path) === comparable(other, path),
  )

/** Whether a screen is opened for one of many releases, artists, users ..., and not for the only cart or inbox. */
export const isForRecord = (name: string, params: AnyParams) =>
  identifyingPaths(name, params).some((path) => comparable(params, path) !== undefined)

const valueAt = (params: AnyParams, path: string) =>
  path
    .split('.')
    .reduce<unknown>((value, key) => (value instanceof Object ? Reflect.get(value, key) : undefined), params)

/** Pages are addressed by whole addresses as well as by paths, and ids come as numbers as well as texts. */
function comparable(params: AnyParams, path: string) {
  const value = valueAt(params, path)
  // Callbacks are made anew at each call and say nothing about what is shown.
  if (typeof value === 'function') return undefined
  if (typeof value !== 'string' && typeof value !== 'number') return value
  return path.endsWith('_url') ? String(value).split('/').pop() : String(value)
}
