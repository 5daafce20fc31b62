import { Kind, parse, type SelectionSetNode } from 'graphql'

// In GraphQL notation. A field without braces includes everything in it.

const paging = 'pagination { page pages items urls { next last } }'
const pictures = 'images { type uri uri150 width height }'
const price = 'value formatted'
const user = 'username avatar_url stats { rating total }'
const ownCounts = 'stats { user { in_collection in_wantlist } }'

const copy = `
  id item_id release_id release { id title artist format year country label catno thumbnail }
  title title_sort artist_sort m_format m_format_html year release_country
  label_real label_sort catno_real catno thumbnail condition sleeve_condition comments
  item_price { ${price} converted { ${price} curr_abbr } } shipping_price { ${price} converted { value } }
  total_price { converted { ${price} curr_abbr } } allow_offers shipping_is_blocked ships_from
  num_wants_from_seller seller { id ${user} free_shipping_status { free_shipping free_shipping_description } }`

const listedRelease = 'id title artist format year label catalog_number thumbnail'

const offer = `
  id status ts expiration price { formatted } comments shipping_address buyer { ${user} } seller { ${user} }
  item { id price { formatted } ships_from release { ${listedRelease} resource_url } }`

const amount = `${price} converted { formatted }`

const purchase = `
  id status status_id created last_activity uri seller { ${user} } seller_ships_from
  items {
    release_id description thumbnail condition sleeve_condition comments
    price { ${amount} currency } original_price { converted { curr_abbr } } shipping_price { value }
    release { title format artist artistString }
  }
  price { ${amount} curr_abbr } shipping { method formatted converted { formatted } }
  tax { display_name price { ${price} } } total { ${amount} }
  shipping_address additional_instructions tracking { carrier }
  feedback { for_seller { eligible } } seller_not_responding { eligible pending } payment_methods`

const order = `
  id status next_status uri created last_activity buyer { username } feedback { for_buyer { eligible } }
  items {
    release { id description thumbnail resource_url title format artist }
    condition_comments media_condition sleeve_condition price { value currency } private_comments item_location
  }
  shipping { ${amount} currency }
  price_totals {
    original_summary {
      subtotal { value { formatted } } shipping { name } tax { name value { formatted } }
      total { value { formatted } seller_fee { formatted } }
    }
  }
  tax fee { value } shipping_address additional_instructions tracking { carrier } total { currency value }`

const event = 'type timestamp message from { username avatar_url } actor { username } status_id'
const message = `
  id subject body timestamp read folder type order_id user_role title
  from_user { username avatar_url is_staff } to_user { username avatar_url }`
const feedback = 'for_seller { comment } for_buyer { rating }'
const collected = 'basic_information { cover_image title artists { name } formats { name } }'
const credit = 'id name anv join resource_url'
const company = 'resource_url thumbnail_url'

/** By path, the fields of a reply that the app may rely on. The first row that fits counts. */
const rows: [path: string, fields: string][] = [
  [
    '/releases/:id',
    `id title year released country uri resource_url master_id master_url blocked_from_sale thumb ${pictures}
    artists_sort artists { ${credit} thumbnail_url } extraartists { ${credit} role thumbnail_url }
    tracklist {
      type_ position title duration artists { name resource_url } extraartists { role name resource_url }
      sub_tracks { position title duration }
    }
    labels { id name catno ${company} } series { name catno ${company} }
    companies { name entity_type_name resource_url } identifiers { type description value }
    formats { qty name descriptions text } genres styles notes notes_html videos { uri title duration }
    community { have want rating { average count } } num_for_sale lowest_price`,
  ],
  [
    '/masters/:id',
    `id title year resource_url uri main_release_url artists { ${credit} thumbnail_url } genres styles
    notes notes_html ${pictures} tracklist { position title duration type_ } videos { uri title duration }`,
  ],
  [
    '/artists/:id',
    `id name realname profile profile_html ${pictures} members { id name active thumbnail_url }
    groups { id name active thumbnail_url } namevariations aliases { name resource_url } urls resource_url`,
  ],
  [
    '/labels/:id',
    `id name resource_url profile profile_html ${pictures} parent_label { name resource_url }
    sublabels { name resource_url } contact_info urls`,
  ],
  [
    '/masters/:id/versions',
    `versions {
      id title thumb released country labels { name catno } formats { name descriptions } resource_url ${ownCounts}
    } ${paging} filters { available }`,
  ],
  ['/artists/:id/releases', `releases { id type resource_url title artist year format thumb } ${paging}`],
  ['/labels/:id/releases', `releases { id type resource_url title artist year format thumb } ${paging}`],
  [
    '/database/search',
    `results {
      id type title thumb resource_url master_id master_url year country formats { name descriptions text }
      format labels { name catno } label catno artist ${ownCounts}
    } ${paging} filter_facets { id title allows_multiple_values values { title value count selected } }`,
  ],

  [
    '/marketplace/search',
    `items { ${copy} } ${paging} filter_facets { title allows_multiple_values values { title value count } }`,
  ],
  [
    '/marketplace/mywants',
    `items { ${copy} } ${paging}
    filter_facets { id title allows_multiple_values values { title value count selected } }`,
  ],
  [
    '/marketplace/history/:id',
    `last_sale_date min { formatted curr_abbr } median { formatted curr_abbr } max { formatted curr_abbr }
    sales { created price { formatted converted { formatted } } condition sleeve_condition comments }`,
  ],
  [
    '/marketplace/listings/:id',
    `id status uri posted in_cart allow_offers offer_submitted shipping_is_blocked comments condition
    sleeve_condition ships_from audio quantity weight estimated_weight external_id location
    price { value currency } shipping_price { value }
    original_price { ${amount} curr_abbr } original_shipping_price { ${amount} }
    seller { id uid username avatar_url stats { stars rating total } shipping shipping_html }
    release {
      id title resource_url images { uri } thumbnail artist format year label catalog_number
    }`,
  ],
  [
    '/marketplace/modified-cart',
    `releases {
      id title artists labels catalog_number year thumbnail resource_url formats { descriptions }
    }`,
  ],
  [
    '/marketplace/shipping/policies',
    `policies {
      countries
      methods { name delivery_estimation_description constraint_description ranges { max description } }
    }`,
  ],
  [
    '/cart/pages',
    `items {
      seller {
        ${user} ships_from min_order_total shipping
        free_shipping_status { free_shipping free_shipping_description formatted_free_shipping_min_order_val }
      }
      cart_items {
        item_id release { ${listedRelease} } media_condition sleeve_condition
        price { ${price} converted { ${price} curr_abbr } }
      }
      subtotal { ${price} curr_abbr converted { curr_abbr } }
      shipping_methods {
        price { ${price} curr_abbr converted { value } }
        tax { display_name price { ${price} converted { value } } }
      }
    } ${paging}`,
  ],
  [
    '/cart/seller/:name',
    `seller { uid username } shipping_methods { method_id method_name delivery_estimate price { formatted } }
    payment_methods`,
  ],
  ['/offers', `items { ${offer} } ${paging}`],
  ['/offers/buyer', `items { ${offer} } ${paging}`],
  ['/offers/:id', offer],

  ['/purchases', `items { ${purchase} } ${paging}`],
  ['/purchases/:id', purchase],
  ['/purchases/:id/timeline', `timeline { ${event} }`],
  ['/purchases/:id/feedback', feedback],
  ['/marketplace/orders', `orders { ${order} } ${paging}`],
  ['/marketplace/orders/:id', order],
  ['/marketplace/orders/:id/messages', `messages { ${event} }`],
  ['/marketplace/orders/:id/refund', 'eligible'],
  ['/marketplace/orders/:id/feedback', feedback],

  ['/oauth/identity', 'username id'],
  [
    '/users/:name',
    `id username name avatar_url banner_url email registered profile profile_html location home_page num_unread
    num_collection invalid_account_age curr_abbr is_friend public_wantlist public_collection num_wantlist
    num_for_sale num_lists releases_contributed buyer_rating seller_rating buyer_rating_stars
    seller_rating_stars buyer_num_ratings seller_num_ratings`,
  ],
  [
    '/users/:name/settings/buyer/address',
    'name address1 address2 city state postal_code country phone paypal_email buyer_policy',
  ],
  [
    '/users/:name/inventory',
    `listings {
      id posted release { ${listedRelease} resource_url } ships_from condition sleeve_condition
      original_price { ${amount} curr_abbr } seller { uid } status allow_offers comments
    } ${paging}`,
  ],
  ['/users/:name/wants', `wants { id ${collected} } ${paging}`],
  ['/users/:name/wants/:id', 'resource_url'],
  ['/users/:name/collection/value', 'minimum median maximum'],
  [
    '/users/:name/collection/releases/:id',
    `releases {
      id instance_id folder_id rating date_added basic_information { id thumb } notes { field_id value }
    } ${paging}`,
  ],
  ['/users/:name/collection/folders', 'folders { id name count }'],
  ['/users/:name/collection/folders/:id/releases', `releases { id ${collected} } ${paging}`],
  ['/users/:name/collection/fields', 'fields { id name type position options public }'],
  ['/users/:name/friends', `friends { user { username avatar_url } added } ${paging}`],
  [
    '/users/:name/friends/activity',
    'activity { type date user { username avatar_url } release { id title artist thumb resource_url } }',
  ],
  [
    '/users/:name/lists',
    `lists { id name description description_html public image_url date_changed date_added } ${paging}`,
  ],
  [
    '/users/:name/contributions',
    `contributions {
      id title artists { name } artists_sort labels { name catno } formats { name text description } year country
      thumb date_added resource_url copiesForSale lowestForSalePrice { converted { currency amount } } ${ownCounts}
    } ${paging}`,
  ],
  [
    '/users/:name/feedback/:role',
    `items { comment rating ts user { username avatar_url } } ${paging} count { positive neutral negative }`,
  ],
  [
    '/lists/:id',
    `list {
      name public user { username } date_added date_changed description_html
      items { type id display_title image_url comment uri resource_url name ${ownCounts} }
    } ${paging}`,
  ],
  ['/messages', `items { ${message} } ${paging}`],
  ['/messages/:id', message],

  ['/settings/currencies', 'name symbol abbreviation'],
  ['/settings/countries', 'name code'],
  ['/settings/countries/:code/regions', 'name'],
  ['/blog/release_spotlights', 'spotlights { title releases { id title artist_name featured_media_url } }'],
  ['/releases/:id/rating/:name', 'rating'],
  ['/user/count/:kind/:id', 'in_collection in_wantlist'],
]

const compiled = rows.map(([path, fields]) => {
  const [document] = parse(`{ ${fields} }`).definitions
  if (document?.kind !== Kind.OPERATION_DEFINITION) throw new Error(`The fields of ${path} are no list.`)
  return {
    fits: new RegExp(`^(/v3)?${path.replace(/:\w+/g, '[^/]+')}$`),
    fields: document.selectionSet,
  }
})

/** Reduces a reply to the fields that the app may rely on. If its path has no row, the reply stays as it is. */
export function onlyGuaranteedFields(path: string, body: unknown): unknown {
  const row = compiled.find(({ fits }) => fits.test(path))
  return row ? withFields(body, row.fields) : body
}

function withFields(value: unknown, fields: SelectionSetNode): unknown {
  if (Array.isArray(value)) return value.map((entry) => withFields(entry, fields))
  if (typeof value !== 'object' || value === null) return value
  const held = new Map(Object.entries(value))
  return Object.fromEntries(
    fields.selections.flatMap((field) => {
      if (field.kind !== Kind.FIELD || !held.has(field.name.value)) return []
      const inner = held.get(field.name.value)
      return [[field.name.value, field.selectionSet ? withFields(inner, field.selectionSet) : inner]]
    }),
  )
}
