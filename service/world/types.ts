// One in-memory world: plain records that refer to each other by id. It is changed only through the
// functions beside this file, so that REST and GraphQL always tell the same story.

export type Currency =
  'AUD' | 'BRL' | 'CAD' | 'CHF' | 'DKK' | 'EUR' | 'GBP' | 'JPY' | 'MXN' | 'NZD' | 'SEK' | 'USD' | 'ZAR'

export type Money = { amount: number; currency: Currency }

/** ISO 8601 with time and "Z". */
export type Instant = string

export type Rating = { count: number; sum: number }

export type ItemKind = 'release' | 'master' | 'artist' | 'label'

/** Pictures are drawn on request; `pictureUrl` gives the address for a size. */
export type Picture = {
  kind: 'sleeve' | 'portrait' | 'logo' | 'avatar' | 'banner' | 'article'
  /** Id of the record that it shows. */
  id: number
  /** 0 for the main picture of the record, then 1, 2 ... */
  number: number
  width: number
  height: number
}

export type ArtistCredit = {
  artistId: number
  /** The name as printed, when it differs from the artist's own name. */
  nameVariation: string
  /** What stands between this credit and the next: ",", "&", "Feat.". Empty for the last. */
  join: string
  role: string
  /** Track positions that the credit is for ("A1, B2"); empty for the whole release. */
  tracks: string
}

export type Artist = {
  id: number
  name: string
  realName: string
  profile: string
  kind: 'person' | 'group'
  /** Groups: the ids of the members; persons: empty. */
  memberIds: number[]
  formerMemberIds: number[]
  /** Persons: the groups that they play in. */
  groupIds: number[]
  aliasIds: number[]
  nameVariations: string[]
  urls: string[]
  images: Picture[]
  country: string
  genre: string
}

export type Label = {
  id: number
  name: string
  profile: string
  contact: string
  parentId: number | null
  subLabelIds: number[]
  urls: string[]
  images: Picture[]
  country: string
}

/** Wire values of the schema's ReleaseLabelRole that the world uses. */
export type LabelRole =
  | 'LABEL'
  | 'SERIES'
  | 'PRESSED_BY'
  | 'RECORDED_AT'
  | 'MASTERED_AT'
  | 'LACQUER_CUT_AT'
  | 'DISTRIBUTED_BY'
  | 'MANUFACTURED_BY'
  | 'PUBLISHED_BY'
  | 'PHONOGRAPHIC_COPYRIGHT'
  | 'COPYRIGHT'

export type ReleaseLabel = { labelId: number; catalogNumber: string; role: LabelRole }

export type Format = {
  /** "Vinyl", "CD", "Cassette", "File" ... */
  name: string
  quantity: number
  /** Free text, such as the colour: "Translucent Blue". */
  text: string
  /** "LP", "Album", "Reissue", "Stereo" ... */
  descriptions: string[]
}

export type Track = {
  position: string
  type: 'TRACK' | 'HEADING' | 'INDEX'
  title: string
  /** "3:41", or empty when unknown. */
  duration: string
  /** Without a role: the track's own artists, on a compilation. */
  credits: ArtistCredit[]
  /** The movements of an index entry. */
  parts?: Track[]
}

export type IdentifierType =
  'BARCODE' | 'MATRIX_RUNOUT' | 'LABEL_CODE' | 'RIGHTS_SOCIETY' | 'ISRC' | 'MASTERING_SID_CODE' | 'OTHER'

export type Identifier = { type: IdentifierType; value: string; description: string }

export type Video = { youtubeId: string; title: string; description: string; duration: number }

export type ReleaseType =
  'ALBUMS' | 'SINGLES_EPS' | 'COMPILATIONS' | 'MIXES' | 'DJ_MIXES' | 'MISCELLANEOUS' | 'VIDEOS'

export type Release = {
  id: number
  masterId: number | null
  title: string
  artists: ArtistCredit[]
  credits: ArtistCredit[]
  labels: ReleaseLabel[]
  formats: Format[]
  tracks: Track[]
  identifiers: Identifier[]
  videos: Video[]
  images: Picture[]
  genres: string[]
  styles: string[]
  country: string
  /** 0 when unknown. */
  year: number
  /** "1978", "1978-04" or "1978-04-21"; empty when unknown. */
  released: string
  notes: string
  type: ReleaseType
  rating: Rating
  /** How many members have and want it, the world's users included. */
  have: number
  want: number
  /** What a very good copy sells for, in US dollars; the sales statistics follow from it. */
  typicalPrice: number
  /** Grams, with packing. */
  weight: number
  blockedFromSale: boolean
  offensive: boolean
  submitterId: number
  contributorIds: number[]
  added: Instant
  changed: Instant
}

export type Master = {
  id: number
  title: string
  artists: ArtistCredit[]
  keyReleaseId: number
  releaseIds: number[]
  genres: string[]
  styles: string[]
  year: number
}

export type Review = {
  id: number
  releaseId: number
  username: string
  /** 0 when the reviewer gave none. */
  rating: number
  text: string
  created: Instant
  replies: { id: number; username: string; text: string; created: Instant }[]
}

export type Folder = { id: number; name: string }

/** A custom field of a user's collection. Fields 1 to 3 exist from the start. */
export type CollectionField = {
  id: number
  name: string
  type: 'dropdown' | 'textarea'
  options: string[]
  lines: number
  public: boolean
  position: number
}

/** One copy in a collection. */
export type Copy = {
  id: number
  releaseId: number
  folderId: number
  added: Instant
  /** By id of the custom field. */
  notes: Record<number, string>
}

export type Want = { id: number; releaseId: number; notes: string; added: Instant }

export type Address = {
  name: string
  address1: string
  address2: string
  city: string
  /** The country's name. */
  country: string
  state: string
  postalCode: string
  phone: string
  paypalEmail: string
  acceptsBuyerPolicy: boolean
}

export type User = {
  id: number
  username: string
  /** Null for the sample accounts, whose password is their name. */
  passwordHash: string | null
  email: string
  realName: string
  profile: string
  location: string
  homePage: string
  registered: Instant
  staff: boolean
  avatar: Picture
  banner: Picture | null
  currency: Currency
  country: string
  collectionPublic: boolean
  wantlistPublic: boolean
  folders: Folder[]
  fields: CollectionField[]
  /** By id of the copy, in the order of adding. */
  copies: Map<number, Copy>
  /** By id of the release, in the order of adding. */
  wants: Map<number, Want>
  /** The user's own rating of releases, 1 to 5, by id of the release. */
  ratings: Map<number, number>
  /** By user name in lower case. */
  friends: Map<string, Instant>
  /** Ids of the listings in the cart. */
  cart: Set<number>
  /** Releases whose listings left the cart since they are no longer for sale, until the user has seen it. */
  goneFromCart: Set<number>
  address: Address
  seller: Seller | null
}

export type ShippingMethod = {
  id: number
  name: string
  /** Names of the countries that it serves; empty for all. */
  countries: string[]
  price: Money
  pricePerFurtherItem: Money
  /** "3 to 6 working days". */
  delivery: string
}

export type Seller = {
  /** Of all prices that the seller asks. */
  currency: Currency
  terms: string
  shippingTerms: string
  shipping: ShippingMethod[]
  /** 0 for none. */
  minimumOrder: number
  /** Through the app, or on a page of PayPal from which nothing leads back. */
  paymentMethod: 'paypal_commerce' | 'paypal'
  /** The order value from which shipping is free; 0 if it never is. */
  freeShippingFrom: number
  acceptsOffers: boolean
  suspended: boolean
}

/** Wire values of the schema's InventoryItemCondition. */
export type Condition =
  | 'MINT'
  | 'NEAR_MINT'
  | 'VERY_GOOD_PLUS'
  | 'VERY_GOOD'
  | 'GOOD_PLUS'
  | 'GOOD'
  | 'FAIR'
  | 'POOR'
  | 'GENERIC'
  | 'NOT_GRADED'
  | 'NO_COVER'
  /** Of a draft that was never graded. */
  | 'NONE'

export type ListingStatus =
  'FOR_SALE' | 'DRAFT' | 'EXPIRED' | 'SOLD' | 'SUSPENDED' | 'DELETED' | 'PENDING' | 'VIOLATION'

export type Listing = {
  id: number
  releaseId: number
  seller: string
  price: Money
  mediaCondition: Condition
  sleeveCondition: Condition
  comments: string
  /** For the seller's eyes only. */
  privateComments: string
  location: string
  weight: number
  /** How many items it counts as when shipping is reckoned. */
  formatQuantity: number
  allowOffers: boolean
  status: ListingStatus
  posted: Instant
}

export type ListItem = { kind: ItemKind; id: number; comment: string }

export type UserList = {
  id: number
  username: string
  name: string
  description: string
  public: boolean
  created: Instant
  modified: Instant
  items: ListItem[]
}

export type Genre = { id: number; name: string; description: string; styles: string[] }
export type Style = { id: number; name: string; description: string; genre: string }

/** 1 new order, 2 buyer contacted, 3 invoice sent, 4 payment pending, 5 payment received, 6 shipped,
 * 7 non-paying buyer, 8 item unavailable, 9 buyer's request, 10 changed, 11 merged, 12 refund sent,
 * 13 refund received, 14 cancelled with refund, 15 in progress. `orderStatusTexts` names them. */
export type OrderStatusId = 1 | 2 | 3 | 4 | 5 | 6 | 7 | 8 | 9 | 10 | 11 | 12 | 13 | 14 | 15

export type OrderEvent = {
  type: 'message' | 'status' | 'payment' | 'tracking' | 'seller not responding' | 'locked'
  at: Instant
  username: string
  text: string
  statusId: OrderStatusId | null
}

export type Tax = { name: string; price: Money }

export type FeedbackGiven = { rating: -1 | 0 | 1; comment: string; at: Instant }

/** A sale: the buyer's "purchase" and the seller's "order" are this one record. */
export type Order = {
  /** "1204433-17": the seller's id and a sequential number. */
  id: string
  buyer: string
  seller: string
  statusId: OrderStatusId
  items: { listingId: number; releaseId: number; price: Money }[]
  /** Null until the seller has set it. */
  shipping: Money | null
  shippingMethod: string
  tax: Tax[]
  address: Address
  instructions: string
  carrier: string
  created: Instant
  lastActivity: Instant
  events: OrderEvent[]
  /** What the seller wrote on the buyer, and the buyer on the seller. */
  feedbackForBuyer: FeedbackGiven | null
  feedbackForSeller: FeedbackGiven | null
  archivedByBuyer: boolean
  archivedBySeller: boolean
  notRespondingReported: boolean
  /** Open the order's page on the web site, which asks for no password. */
  pageKeys: { buyer: string; seller: string }
}

/** A payment page that the buyer was sent to. */
export type Payment = {
  /** Cannot be guessed: whoever knows it may approve the payment. */
  id: string
  orderId: string
  returnLink: string
  cancelLink: string
  approved: boolean
}

export type Offer = {
  id: number
  listingId: number
  buyer: string
  seller: string
  price: Money
  comments: string
  status: 'Pending' | 'Accepted' | 'Declined' | 'Expired'
  made: Instant
  expires: Instant
}

/** One message in one user's mailbox; sender and recipient hold a record each. */
export type Message = {
  id: number
  owner: string
  /** Where it lies when it is neither deleted nor spam. */
  box: 'inbox' | 'sent'
  from: string
  to: string
  subject: string
  /** HTML. */
  body: string
  type: 'user-message' | 'order-notification' | 'newsletter'
  orderId: string
  at: Instant
  read: boolean
  deleted: boolean
  spam: boolean
}

/** Feedback from earlier trades, whose orders are not kept. */
export type OldFeedback = FeedbackGiven & { from: string; to: string; role: 'buyer' | 'seller' }

export type Activity = {
  username: string
  type: 'collection' | 'wantlist' | 'review' | 'submission'
  releaseId: number
  at: Instant
}

export type Spotlight = { id: number; title: string; releaseIds: number[] }
export type BlogPost = { id: number; title: string; text: string; picture: Picture; published: Instant }

export type World = {
  genres: Genre[]
  styles: Style[]
  artists: Map<number, Artist>
  labels: Map<number, Label>
  releases: Map<number, Release>
  masters: Map<number, Master>
  reviews: Map<number, Review>
  /** By user name in lower case; read with `findUser`. */
  users: Map<string, User>
  listings: Map<number, Listing>
  orders: Map<string, Order>
  payments: Map<string, Payment>
  offers: Map<number, Offer>
  messages: Map<number, Message>
  oldFeedback: OldFeedback[]
  lists: Map<number, UserList>
  spotlights: Spotlight[]
  blog: BlogPost[]
  /** The next free id for copies, wants, listings, messages and the like. */
  nextId: number
  index: WorldIndex
}

/** Indexes for what would be slow to search for. The functions that change the world keep them up to date. */
export type WorldIndex = {
  /** Releases with the artist as main artist or in the credits, oldest first. */
  releasesByArtist: Map<number, Set<number>>
  releasesByLabel: Map<number, Set<number>>
  /** Listings that are for sale. */
  listingsByRelease: Map<number, Set<Listing>>
  reviewsByRelease: Map<number, Review[]>
  /** Lower-case text of artist, title, label and number, for searches. */
  searchText: Map<number, string>
}
