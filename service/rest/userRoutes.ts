import { z } from 'zod'
import { checked } from '../http/checked.ts'
import { ok } from '../http/route.ts'
import type { Request, Route } from '../http/route.ts'
import { pictureUrl } from '../pictures/pictureUrl.ts'
import { contributionsOf, mayWriteMessages, unreadCount } from '../world/community.ts'
import { standing } from '../world/market.ts'
import { markupToHtml } from '../world/markup.ts'
import { isCurrency } from '../world/prices.ts'
import type { User } from '../world/types.ts'
import { namedUser, ownUser, signedIn } from './access.ts'
import { restUrl } from './records.ts'

export const userRoutes: Route[] = [
  [
    'GET',
    '/oauth/identity',
    (request) => {
      const { id, username } = signedIn(request)
      return ok({
        id,
        username,
        resource_url: restUrl(request, `/users/${username}`),
        consumer_name: 'Vellomi app',
      })
    },
  ],
  ['GET', '/users/:name', (request) => ok(profileRecord(request, namedUser(request)))],
  [
    'POST',
    '/users/:name',
    (request) => {
      const user = ownUser(request)
      const { name, profile, home_page, location, curr_abbr } = checked(profileChange, request.body)
      if (name !== undefined) user.realName = name
      if (profile !== undefined) user.profile = profile
      if (home_page !== undefined) user.homePage = home_page
      if (location !== undefined) user.location = location
      if (curr_abbr !== undefined) user.currency = curr_abbr
      return ok(profileRecord(request, user))
    },
  ],
]

const profileChange = z.object({
  name: z.string().max(200).optional(),
  profile: z.string().max(65_000).optional(),
  home_page: z.string().max(500).optional(),
  location: z.string().max(200).optional(),
  curr_abbr: z.string().refine(isCurrency, 'Unknown currency').optional(),
})

function profileRecord(request: Request, user: User) {
  const { world, origin } = request
  const buyer = standing(world, user.username, 'buyer')
  const seller = standing(world, user.username, 'seller')
  const forSale = [...world.listings.values()].filter(
    (listing) => listing.seller === user.username && listing.status === 'FOR_SALE',
  )
  const isOwn = request.user === user
  const lists = [...world.lists.values()].filter(
    (list) => list.username === user.username && (isOwn || list.public),
  )
  const ratings = [...user.ratings.values()]
  return {
    id: user.id,
    username: user.username,
    name: user.realName,
    profile: user.profile,
    profile_html: markupToHtml(world, user.profile, origin),
    location: user.location,
    home_page: user.homePage,
    registered: user.registered,
    avatar_url: pictureUrl(origin, user.avatar),
    banner_url: user.banner ? pictureUrl(origin, user.banner) : '',
    resource_url: restUrl(request, `/users/${user.username}`),
    uri: `${origin}/user/${user.username}`,
    num_collection: user.copies.size,
    num_wantlist: user.wants.size,
    num_for_sale: forSale.length,
    num_lists: lists.length,
    releases_contributed: contributionsOf(world, user).length,
    releases_rated: ratings.length,
    rating_avg: ratings.length ? ratings.reduce((sum, rating) => sum + rating, 0) / ratings.length : 0,
    public_collection: user.collectionPublic,
    public_wantlist: user.wantlistPublic,
    buyer_rating: buyer.percent,
    buyer_rating_stars: buyer.stars,
    buyer_num_ratings: buyer.total,
    seller_rating: seller.percent,
    seller_rating_stars: seller.stars,
    seller_num_ratings: seller.total,
    is_friend: request.user?.friends.has(user.username.toLowerCase()) ?? false,
    is_staff: user.staff,
    curr_abbr: user.currency,
    ...(isOwn && {
      email: user.email,
      num_unread: unreadCount(world, user.username),
      invalid_account_age: !mayWriteMessages(user),
    }),
  }
}
