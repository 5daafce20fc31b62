export * from './graphql/generated/index'
export {
  AddCollectionItemDocument as addToCollectionMutation,
  RemoveReleaseFromWantlistDocument as removeWantlistMutation,
} from './graphql/generated/index'

/** What a page's edges hold, such as one copy of `CollectionItemsData['user']['collectionItems']`. */
export type NodeOf<TConnection extends { edges: ({ node: unknown } | null)[] } | null | undefined> =
  NonNullable<NonNullable<NonNullable<TConnection>['edges'][number]>['node']>
