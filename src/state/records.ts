// The records of the REST service, with the fields that the app reads. A null in a reply arrives as a missing field.

export type Pagination = {
  /** Number of this page, from 1. */
  page: number
  pages: number
  /** Number of all entries, over all pages. */
  items: number
  urls: { next?: string; last?: string }
}

/** The reply to a list request: one page of entries under a name of its own. */
export type PagedReply<Member extends string, Entry> = { [Key in Member]: Entry[] } & {
  pagination: Pagination
  /** The available filters, for lists that have any. */
  filter_facets?: Facet[]
  /** Feedback lists only: the totals by rating. */
  count?: FeedbackCount
}

export type Price = {
  value: number
  formatted: string
  /** The currency code comes in either of these two fields. */
  curr_abbr?: string
  currency?: string
  /** The same in the user's currency, where the service has converted it. */
  converted?: { value: number; formatted: string; curr_abbr: string }
}

export type Tax = { display_name?: string; price: Price }

export type Image = {
  uri: string
  type?: 'primary' | 'secondary'
  uri150?: string
  width?: number
  height?: number
}

export type Facet = {
  /** The marketplace search tells its groups of filters apart by their titles alone. */
  id?: string
  title: string
  values: { title: string; value: string; count: number; selected?: boolean }[]
}

// Catalogue

export type ArtistCredit = {
  id?: number
  name: string
  resource_url?: string
  /** The name as the release prints it, where that is another one. */
  anv?: string
  join?: string
  role?: string
  thumbnail_url?: string
}

/** A label, a series or a company, as a release names it. */
export type LabelCredit = {
  id?: number
  name: string
  catno?: string
  resource_url?: string
  thumbnail_url?: string
  /** What a company did: "Pressed By". */
  entity_type_name?: string
}

export type Track = {
  /** "track", "heading", or "index" for a work with `sub_tracks`. */
  type_?: string
  position: string
  title: string
  duration?: string
  artists?: ArtistCredit[]
  extraartists?: ArtistCredit[]
  sub_tracks?: Track[]
}

export type Format = { name: string; qty?: string; text?: string; descriptions?: string[] }

export type Video = { uri: string; title: string; description?: string; duration: number }

/** A row of the database search and of a label's or artist's releases. */
export type SearchResult = {
  id: number
  type?: 'release' | 'master' | 'artist' | 'label'
  title: string
  resource_url: string
  thumb: string
  cover_image?: string
  year?: number | string
  country?: string
  artist?: string
  master_id?: number
  master_url?: string
  label?: string | string[]
  labels?: { name: string; catno?: string }[]
  catno?: string
  format?: string | string[]
  formats?: Format[]
  stats?: { user?: UserCount }
}

export type Release = {
  id: number
  title: string
  resource_url: string
  uri?: string
  year?: number
  country?: string
  artists_sort?: string
  artists?: ArtistCredit[]
  extraartists?: ArtistCredit[]
  labels?: LabelCredit[]
  series?: LabelCredit[]
  companies?: LabelCredit[]
  identifiers?: { type: string; value: string; description?: string }[]
  tracklist?: Track[]
  released?: string
  notes?: string
  notes_html?: string
  blocked_from_sale?: boolean
  community?: { have?: number; want?: number; rating?: { average?: number; count?: number } }
  formats?: Format[]
  images?: Image[]
  videos?: Video[]
  genres?: string[]
  styles?: string[]
  master_id?: number
  master_url?: string
}

export type Master = Release & { main_release_url?: string }

/** A member of a group, or a group of a person. `active`: the two still belong together. */
export type RelatedArtist = { id: number; name: string; active?: boolean; thumbnail_url?: string }

export type PageLink = { name: string; resource_url: string }

/** What the records of artists and labels share. */
export type ProfileRecord = PageLink & {
  id: number
  profile?: string
  profile_html?: string
  images?: Image[]
  urls?: string[]
}

export type ArtistRecord = ProfileRecord & {
  realname?: string
  namevariations?: string[]
  aliases?: PageLink[]
  members?: RelatedArtist[]
  groups?: RelatedArtist[]
}

export type LabelRecord = ProfileRecord & {
  parent_label?: PageLink
  sublabels?: PageLink[]
  contact_info?: string
}

export type ReviewReply = {
  content?: { plain?: string | null } | null
  reviewer?: { username: string; avatarUrl?: string | null; vellomiId?: number | null } | null
  created?: string | null
}

/** As the review queries give it. */
export type Review = ReviewReply & {
  vellomiId: number
  rating?: { value?: number | null } | null
  replies?: readonly (ReviewReply | null)[] | null
}

/** How many copies and wants the signed-in user has of a master or an artist. */
export type UserCount = { in_collection?: number; in_wantlist?: number }

/** The release or master whose videos or previews play. */
export type PlayingRecord = Partial<Release> & { type?: 'release' | 'master' }

export type Version = {
  id: number
  title: string
  resource_url: string
  thumb?: string
  format?: string
  formats?: Format[]
  labels?: LabelCredit[]
  label?: string
  catno?: string
  country?: string
  released?: string
  stats?: { user?: UserCount }
}

// Marketplace

export type UserStats = { rating?: number | string; total?: number; stars?: number }

export type SellerSummary = {
  id?: number
  uid?: number
  username: string
  avatar_url?: string
  stats?: UserStats
  ships_from?: string
  min_order_total?: number | string
  /** The seller's terms as plain text and as HTML. */
  shipping?: string
  shipping_html?: string
  free_shipping_status?: {
    free_shipping?: boolean
    free_shipping_description?: string
    formatted_free_shipping_min_order_val?: string
  }
}

/** A listing's seller, a public profile, or only a name. */
export type StorefrontSeller = SellerSummary & { seller_rating?: number; seller_num_ratings?: number }

/** One past sale of a release. */
export type Sale = {
  created: string
  price?: Price
  condition?: string
  sleeve_condition?: string
  comments?: string
}

/** What a release has sold for. One that was never sold has none of it. */
export type PriceHistory = { min?: Price; median?: Price; max?: Price; last_sale_date?: string }

export type ListedRelease = {
  id: number
  title: string
  artist: string
  format: string
  year?: number | string
  label?: string
  catalog_number?: string
  thumbnail?: string
  images?: Image[]
  resource_url: string
  description?: string
}

export type ListingStatus =
  'For Sale' | 'Sold' | 'Pending' | 'Draft' | 'Expired' | 'Violation' | 'Suspended' | 'Deleted'

export type Listing = {
  id: number
  status: ListingStatus
  uri?: string
  posted?: string
  price?: Price
  original_price?: Price
  shipping_price?: Price
  original_shipping_price?: Price
  condition?: string
  sleeve_condition?: string
  comments?: string
  ships_from?: string
  allow_offers: boolean
  offer_submitted?: boolean
  in_cart?: boolean
  shipping_is_blocked?: boolean
  audio?: boolean
  quantity?: number
  weight?: number
  estimated_weight?: number
  /** For the seller's eyes only. */
  external_id?: string
  location?: string
  /** A seller's own copies come with the `uid` alone. */
  seller?: Partial<SellerSummary>
  release: ListedRelease
}

/** What a seller fills in to put a copy up for sale. */
export type NewListing = {
  condition: string
  sleeve_condition: string
  /** As typed. */
  price: string
  comments?: string
  external_id?: string
  location?: string
  /** Grams, or "auto" for the service's own estimate. */
  weight: number | 'auto'
  format_quantity: 'auto'
  allow_offers: boolean
}

/** What the form for editing a listing can change. It hands over only what the seller has changed. */
export type ListingEdit = {
  status: string
  condition?: string
  sleeve_condition?: string
  /** 0 keeps the old price. */
  price: number
  comments: string
  external_id: string
  location: string
  allow_offers: boolean
  /** Grams, or "auto" for the service's own estimate. */
  weight: number | string
}

/** A row of the marketplace search. */
export type MarketplaceItem = {
  id: number
  item_id: number
  release_id?: number
  release?: ListedRelease & { country?: string; catno?: string }
  thumbnail?: string
  /** "Artist - Title (Format)". */
  title?: string
  title_sort?: string
  artist_sort?: string
  m_format?: string[]
  m_format_html?: string[]
  year?: number | string
  release_country?: string
  label_real?: string
  label_sort?: string
  catno_real?: string
  catno?: string
  condition?: string
  sleeve_condition?: string
  item_price?: Price
  shipping_price?: Price
  total_price?: Price
  shipping_is_blocked?: boolean
  allow_offers?: boolean
  ships_from?: string
  comments?: string
  num_wants_from_seller?: number
  seller?: SellerSummary
}

export type CartItem = {
  item_id: number
  release: ListedRelease
  media_condition: string
  sleeve_condition: string
  price: Price
}

export type CartShippingMethod = { price: Price; tax?: Tax[] }

/** What the cart holds from one seller. */
export type CartOrder = {
  seller: SellerSummary
  cart_items: CartItem[]
  subtotal: Price
  shipping_methods: CartShippingMethod[]
  /** Set by the app when copies have been removed and the sums are not yet updated. */
  isOutdated?: boolean
}

/** A release that was dropped from the cart because it is no longer for sale. */
export type ModifiedCartRelease = {
  id: number
  title: string
  artists: string
  labels: string
  catalog_number: string
  year?: number | string
  thumbnail?: string
  resource_url: string
  formats?: { descriptions?: string[] | string }[]
}

/** What checkout needs to know of a seller. */
export type SellerCheckout = {
  seller: { uid: number; username: string }
  shipping_methods: { method_id: number; method_name: string; delivery_estimate?: string; price: Price }[]
  payment_methods: string[]
}

/** An order as its buyer sees it and agrees to it. */
export type AgreedOrder = {
  order: CartOrder
  address: BuyerAddress
  /** The place of the chosen shipping method in the order. */
  methodIndex: number
  request: { seller_uid: number; shipping_method: number; payment_method: string }
}

/** An order from the press on "Place order" until it is known whether it was placed. */
export type SentOrder = AgreedOrder & {
  /** The ids of the purchases that existed before it was first sent; missing until then. */
  earlier?: readonly Identifier[]
  /** It waits for changes and is compared with the cart; it is on its way; it ended without a clear answer. */
  progress: 'waiting' | 'sent' | 'unclear'
}

export type ShippingPolicy = {
  countries: string[]
  methods: {
    name: string
    delivery_estimation_description?: string
    constraint_description?: string
    ranges: { max: number; description: string }[]
  }[]
}

export type ShippingPolicies = { policies: ShippingPolicy[] }

export type OfferStatus = 'Pending' | 'Accepted' | 'Declined' | 'Expired'

export type Offer = {
  id: number
  status: OfferStatus
  ts: string
  expiration?: string
  price?: Price
  comments?: string
  shipping_address?: string
  buyer?: SellerSummary
  seller?: SellerSummary
  item: Pick<Listing, 'id' | 'price' | 'ships_from' | 'release'> &
    Partial<Pick<Listing, 'condition' | 'sleeve_condition'>>
}

// Purchases and orders

export type Identifier = number | string

export type PurchaseItem = {
  release_id: number
  description: string
  thumbnail?: string
  condition: string
  sleeve_condition: string
  price: Price
  original_price?: Price
  shipping_price?: Price
  comments?: string
  release?: { title: string; format: string; artist: string; artistString?: string }
}

/** Every field but the id can be missing. */
export type MarketplacePurchase = { id: Identifier } & Partial<{
  status: string
  status_id: number
  created: string
  last_activity: string
  uri: string
  seller: SellerSummary
  seller_ships_from: string
  items: PurchaseItem[]
  price: Price
  shipping: Price & { method?: string }
  tax: Tax[]
  total: Price
  shipping_address: string
  additional_instructions: string
  tracking: { carrier?: string }
  feedback: { for_seller?: { eligible: boolean } }
  seller_not_responding: { eligible: boolean; pending: boolean }
  payment_methods: { paypal_commerce?: unknown; paypal?: { url: string } }
}>

export type TimelineEntry = {
  type: string
  timestamp: string
  message: string
  from?: { username: string; avatar_url?: string }
  actor?: { username: string }
  status_id?: number
}

export type PurchaseTimeline = { timeline: TimelineEntry[] }

export type OrderItem = {
  release: ListedRelease
  condition_comments?: string
  media_condition: string
  sleeve_condition: string
  price: Price
  private_comments?: string
  item_location?: string
}

export type MarketplaceOrder = { id: string } & Partial<{
  status: string
  next_status: string[]
  uri: string
  created: string
  last_activity: string
  buyer: { username: string }
  feedback: { for_buyer?: { eligible: boolean } }
  items: OrderItem[]
  /** The value is missing until the seller has set it. */
  shipping: Partial<Price>
  price_totals: {
    original_summary: {
      subtotal: { value: { formatted: string } }
      shipping: { name?: string }
      tax?: { name: string; value: { formatted: string } }
      total: { value: { formatted: string }; seller_fee?: { formatted: string } }
    }
  }
  tax: Tax[]
  fee: { value: number; currency?: string }
  shipping_address: string
  additional_instructions: string
  tracking: { carrier?: string }
  total: { value: number; currency: string }
}>

export type OrderTimeline = { messages: TimelineEntry[] }

export type OrderRefund = { eligible: boolean }

export type FeedbackRating = 'positive' | 'neutral' | 'negative'

export type FeedbackDetails = {
  for_seller?: { rating?: FeedbackRating; comment?: string }
  for_buyer?: { rating?: FeedbackRating; comment?: string }
}

/** Feedback that a user has received; the rating is below, at or above 0. */
export type Feedback = {
  rating: number
  comment?: string
  ts: string
  user?: { username: string; avatar_url?: string }
}

export type FeedbackCount = { positive: number; neutral: number; negative: number }

export type PayPalPayment = { urls?: { approve?: { href?: string } } }

// Account

export type UserIdentity = { id: number; username: string; resource_url?: string; consumer_name?: string }

type Profile = {
  id: number
  username: string
  name: string
  avatar_url: string
  banner_url?: string
  registered: string
  profile: string
  profile_html: string
  location: string
  home_page: string
  resource_url: string
  num_collection: number
  num_wantlist: number
  num_for_sale: number
  num_lists: number
  releases_contributed: number
  public_collection: boolean
  public_wantlist: boolean
  buyer_rating: number
  buyer_rating_stars: number
  buyer_num_ratings: number
  seller_rating: number
  seller_rating_stars: number
  seller_num_ratings: number
}

/** The signed-in user's own profile. */
export type UserProfile = Profile & {
  email: string
  /** Code of the currency in which the user sees prices. */
  curr_abbr: string
  num_unread: number
  /** The account is too new to send messages. */
  invalid_account_age: boolean
}

export type PublicProfile = Profile & { is_friend: boolean }

export type BuyerAddress = {
  name: string
  address1: string
  address2: string
  city: string
  /** The country's name. */
  country: string
  /** The region's name. */
  state: string
  postal_code: string
  /** 0 stands for none. */
  phone?: number | string
  paypal_email: string
  buyer_policy?: boolean
}

/** The abbreviation is the code, such as "USD". */
export type Currency = { abbreviation: string; name: string; symbol: string }
export type Country = { code: string; name: string }
export type Region = { name: string }

// Wantlist, collection, community

export type BasicInformation = {
  id?: number
  title: string
  thumb?: string
  cover_image?: string
  year?: number
  resource_url?: string
  artists?: ArtistCredit[]
  labels?: { name: string; catno?: string }[]
  formats?: Format[]
}

export type Want = {
  id: number
  resource_url?: string
  rating?: number
  notes?: string
  date_added?: string
  basic_information: BasicInformation
}

export type CollectionRelease = {
  id: number
  instance_id: number
  folder_id?: number
  rating?: number
  date_added?: string
  basic_information: BasicInformation
  notes?: readonly { field_id: number; value?: string }[]
}

/** What a copy has in one of the user's own fields. */
export type CopyNote = { field_id: number; value: string }

/** The user's copies of one release. */
export type CollectionCopies = PagedReply<'releases', CollectionRelease>

/** A field that the user has defined for the copies of the collection. */
export type CollectionField = {
  id: number
  name: string
  /** "textarea" takes any text, every other type one of the options. */
  type: string
  position: number
  options?: string[]
  public?: boolean
}

/** Formatted amounts such as "$1,234.56". */
export type CollectionValue = { minimum?: string; median?: string; maximum?: string }

export type Folder = { id: number; name: string; count: number }

export type Friend = { user: { username: string; avatar_url?: string }; added?: string }

export type Activity = {
  type: string
  date: string
  user: { username: string; avatar_url?: string }
  release: { id: number; title: string; artist: string; thumb: string; resource_url: string }
}

export type UserList = {
  id: number
  name: string
  public: boolean
  description?: string
  description_html?: string
  image_url?: string
  user?: { username: string }
  date_added?: string
  date_changed?: string
  resource_url?: string
}

export type ListEntry = {
  id: number
  type?: 'release' | 'master' | 'artist' | 'label'
  name?: string
  /** "Artist - Title" for releases and masters. */
  display_title?: string
  image_url?: string
  comment?: string
  /** Its web page. */
  uri?: string
  resource_url?: string
}

/** A release that a user has added to the database. */
export type Contribution = Omit<Release, 'year' | 'formats'> & {
  year?: number | string
  formats?: (Format & { description?: string[] })[]
  thumb?: string
  date_added?: string
  copiesForSale?: number
  lowestForSalePrice?: { converted?: { amount: number; currency: string } }
  stats?: { user?: UserCount }
}

export type Contributions = PagedReply<'contributions', Contribution>

// Messages

export type MessageFolder = 'inbox' | 'sent' | 'trash' | 'spam'

export type Message = {
  id: Identifier
  subject: string
  /** HTML. */
  body: string
  timestamp: string
  read: boolean
  folder: MessageFolder
  /** "user-message", "order-notification", or a mail of the service itself. */
  type: string
  order_id?: string
  user_role?: 'buyer' | 'seller'
  title?: string
  from_user: { username: string; avatar_url?: string; is_staff?: boolean }
  to_user?: { username: string; avatar_url?: string }
  /** Used only in the slice: the inbox screen holds its marks itself. */
  selected?: boolean
}

// Players

export type AppleMusicTrack = {
  id: string
  name: string
  artistName: string
  /** Address of the preview's audio. */
  previews: string
  durationInMillis: number
  trackNumber: number
  playParamsId: string
}

/** The editable values of a copy; the service's copies have the same fields. */
export type CopyValues = {
  /** 1 to 5, or 0 for none. */
  rating: number
  /** None while no folder was chosen. */
  folder_id?: number
  notes: readonly CopyNote[]
}

/** What the user has changed of a copy; of its notes only those that are now different. */
export type CopyChanges = Partial<CopyValues> & Pick<CopyValues, 'notes'>

export type ImageRecord = {
  id?: number | string
  uri?: string
  uri150?: string
  width?: number
  height?: number
  /** A picture with a label keeps its own shape. */
  label?: string
}
