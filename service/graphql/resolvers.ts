import type { GraphQLFieldResolver } from 'graphql'
import { GraphQLError } from 'graphql'
import type { Copy, User, World } from '../world/types.ts'

export type Context = {
  world: World
  /** Who asks; null without a sign-in. */
  viewer: User | null
  /** Where the caller reached the service, for addresses in replies. */
  origin: string
  /** The viewer's copies of a release. */
  ownCopies: (releaseId: number) => Copy[]
}

/** How the fields of one type are read from a record; a field without a row is the record's own. */
export type Resolvers<Source> = Record<string, GraphQLFieldResolver<Source, Context>>

export function signedIn({ viewer }: Context): User {
  if (!viewer) throw requestError('Sign in first.', 'UNAUTHENTICATED')
  return viewer
}

/** With a status, the whole request is answered with it. */
export const requestError = (message: string, code: string, status?: number) =>
  new GraphQLError(message, { extensions: { code, status } })
