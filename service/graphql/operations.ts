import type {
  AddCollectionAPIItemInput,
  RemoveCollectionItemInput,
  RemoveReleaseFromWantlistInput,
} from '../../src/core/graphql/generated/schema.ts'
import { addCopy, removeCopy, removeWant } from '../world/collections.ts'
import { findUser } from '../world/community.ts'
import { artistText } from '../world/releases.ts'
import type { World } from '../world/types.ts'
import { copiesPage } from './collections.ts'
import type { PageArguments } from './page.ts'
import { requestError, signedIn } from './resolvers.ts'
import type { Resolvers } from './resolvers.ts'
import { search } from './search.ts'
import type { SearchArguments } from './search.ts'

type ById = { vellomiId?: number | null }
type ByName = { name?: string | null }

export const queryFields: Resolvers<unknown> = {
  user: (_, { username }: { username?: string | null }, context) =>
    username ? findUser(context.world, username) : signedIn(context),
  collectionItems: (_, { releaseId, ...args }: PageArguments & { releaseId?: number | null }, context) => {
    const viewer = signedIn(context)
    return copiesPage(viewer, releaseId ? context.ownCopies(releaseId) : [...viewer.copies.values()], args)
  },
  release: (_, { vellomiId }: ById, { world }) => findRelease(world, vellomiId),
  releases: (_, { vellomiIds }: { vellomiIds?: (number | null)[] | null }, { world }) =>
    vellomiIds?.map((id) => world.releases.get(id ?? 0)),
  masterRelease: (_, { vellomiId }: ById, { world }) => world.masters.get(vellomiId ?? 0),
  artist: (_, { vellomiId }: ById, { world }) => world.artists.get(vellomiId ?? 0),
  label: (_, { vellomiId }: ById, { world }) => world.labels.get(vellomiId ?? 0),
  genre: (_, args: ByName, { world }) => findByName(world.genres, args),
  style: (_, args: ByName, { world }) => findByName(world.styles, args),
  search: (_, args: SearchArguments, { world }) => search(world, args),
  getMarkSellItemsForSale: (_, __, context) => {
    const { id, seller } = signedIn(context)
    const exists = seller !== null
    return {
      uid: id,
      mark_sell_items_for_sale: exists && !seller.suspended,
      seller_exists: exists,
      seller_is_not_suspended: !seller?.suspended,
      seller_active_before_seller_hold: exists,
      shipping_policy_exists: exists && seller.shipping.length > 0,
      shipping_policy_enabled_and_complete: exists && seller.shipping.length > 0,
      seller_settings_exists: exists,
      seller_in_marketplace_footprint: true,
      seller_onboarding_complete: exists,
      seller_in_compliance_with_inform_act: true,
    }
  },
  cartCount: (_, __, context) => ({ totalCount: signedIn(context).cart.size }),
  appleMusicTrackList: (_, { appleMusicId }: { appleMusicId: number }, { world, origin }) => {
    const release = findRelease(world, appleMusicId)
    const played = release.tracks.filter(({ type }) => type === 'TRACK')
    return {
      tracks: played.map(({ title, duration }, i) => {
        const [minutes = 0, seconds = 0] = duration.split(':').map(Number)
        const id = `${release.id}-${i + 1}`
        return {
          id,
          name: title,
          artistName: artistText(world, release.artists),
          trackNumber: i + 1,
          durationInMillis: (minutes * 60 + seconds) * 1000,
          previews: `${origin}/previews/${id}.wav`,
          playParamsId: id,
        }
      }),
    }
  },
}

export const mutationFields: Resolvers<unknown> = {
  addCollectionItem: (_, { input }: { input: AddCollectionAPIItemInput }, context) => {
    const { world } = context
    const copy = addCopy(world, signedIn(context), findRelease(world, input.vellomiReleaseId))
    return { collectionItemId: copy.id }
  },
  removeItemFromCollection: (_, { input }: { input: RemoveCollectionItemInput }, context) => ({
    success: removeCopy(context.world, signedIn(context), input.vellomiId),
  }),
  removeReleaseFromWantlist: (_, { input }: { input: RemoveReleaseFromWantlistInput }, context) => ({
    success: removeWant(context.world, signedIn(context), input.releaseVellomiId),
  }),
}

/** The app takes status 422, and nothing else, for a release that is gone. */
function findRelease(world: World, id: number | null | undefined) {
  const release = world.releases.get(id ?? 0)
  if (!release) throw requestError('Release no longer exists.', 'NOT_FOUND', 422)
  return release
}

const findByName = <Item extends { name: string }>(items: Item[], { name }: ByName) =>
  items.find((item) => item.name.toLowerCase() === name?.toLowerCase())
