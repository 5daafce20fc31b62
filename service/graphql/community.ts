import type { ListsOrder } from '../../src/core/graphql/generated/schema.ts'
import { findUser } from '../world/community.ts'
import { markupToHtml, markupToPlain } from '../world/markup.ts'
import type { ItemKind, Review, UserList } from '../world/types.ts'
import { page } from './page.ts'
import type { PageArguments } from './page.ts'
import type { Context, Resolvers } from './resolvers.ts'

/** A member's text. */
export const markupTextFields: Resolvers<string> = {
  plain: (text, _, { world }) => markupToPlain(world, text),
  html: (text, _, { world, origin }) => markupToHtml(world, text, origin),
  markup: (text) => text,
}

export const reviewFields: Resolvers<Review> = {
  vellomiId: ({ id }) => id,
  reviewer: writer,
  reviewItem: ({ releaseId }, _, { world }) => ({ ...world.releases.get(releaseId), __typename: 'Release' }),
  content: ({ text }) => text,
  rating: ({ rating }) => ({ value: rating }),
}

export const reviewReplyFields: Resolvers<Review['replies'][number]> = {
  reviewer: writer,
  content: ({ text }) => text,
}

export const userListFields: Resolvers<UserList> = {
  id: ({ id }) => `UserList:${id}`,
  vellomiId: ({ id }) => id,
  privacySetting: (list) => (list.public ? 'PUBLIC' : 'PRIVATE'),
  curator: writer,
  url: ({ id }, _, { origin }) => `${origin}/lists/${id}`,
}

const listOrder = {
  CREATED: (a: UserList, b: UserList) => a.created.localeCompare(b.created),
  MODIFIED: (a: UserList, b: UserList) => a.modified.localeCompare(b.modified),
  NAME: (a: UserList, b: UserList) => a.name.localeCompare(b.name),
}

/** The lists that hold an item of the kind and that the viewer may see. */
export const listsWith =
  (kind: ItemKind) =>
  (
    { id }: { id: number },
    { orderBy, ...args }: PageArguments & { orderBy?: ListsOrder | null },
    { world, viewer }: Context,
  ) => {
    const lists = [...world.lists.values()].filter(
      (list) =>
        (list.public || list.username === viewer?.username) &&
        list.items.some((item) => item.kind === kind && item.id === id),
    )
    const { field, direction } = orderBy ?? { field: 'MODIFIED', direction: 'DESC' }
    lists.sort(listOrder[field])
    return page(direction === 'ASC' ? lists : lists.reverse(), args)
  }

function writer({ username }: { username: string }, _: unknown, { world }: Context) {
  return findUser(world, username)
}
