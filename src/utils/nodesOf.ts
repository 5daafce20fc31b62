type Connection<Node> = { edges?: readonly ({ node?: Node | null } | null)[] | null }

/** The entries of a GraphQL list, without the empty ones. */
export const nodesOf = <Node>(list: Connection<Node> | null | undefined): Node[] =>
  (list?.edges ?? []).flatMap((edge) => (edge?.node ? [edge.node] : []))
