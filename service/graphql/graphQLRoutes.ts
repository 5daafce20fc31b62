import { createHash } from 'node:crypto'
import { execute, GraphQLError, parse, validate } from 'graphql'
import type { DocumentNode, ExecutionResult } from 'graphql'
import { z } from 'zod'
import { checked } from '../http/checked.ts'
import { HttpError } from '../http/route.ts'
import type { Reply, Request, Route } from '../http/route.ts'
import { copiesByRelease } from './collections.ts'
import type { Context } from './resolvers.ts'
import { schema } from './schema.ts'

export const graphQLRoutes: Route[] = [['POST', '/graphql', answerOperation]]

const operation = z.object({
  query: z.string().optional(),
  operationName: z.string().nullish(),
  variables: z.record(z.string(), z.unknown()).nullish(),
  extensions: z.object({ persistedQuery: z.object({ sha256Hash: z.string() }).optional() }).nullish(),
})

async function answerOperation({ body, world, user, origin }: Request): Promise<Reply> {
  const { query, operationName, variables, extensions } = checked(operation, body)
  const document = findDocument(query, extensions?.persistedQuery?.sha256Hash)
  if (Array.isArray(document)) return reply({ errors: document })

  const contextValue: Context = { world, viewer: user, origin, ownCopies: copiesByRelease(user) }
  return reply(await execute({ schema, document, operationName, variableValues: variables, contextValue }))
}

function reply(result: ExecutionResult): Reply {
  for (const { originalError } of result.errors ?? []) {
    if (originalError && !(originalError instanceof GraphQLError)) console.error(originalError)
  }
  const status = result.errors?.map(({ extensions }) => extensions['status']).find(Number.isInteger)
  return { status: Number(status ?? 200), body: result }
}

const MOST_DOCUMENTS = 1000

/** Valid documents by the hash of their text. */
const documents = new Map<string, DocumentNode>()

/** The document of a text, or of the hash of one that was sent before; or what is wrong with it. */
function findDocument(text: string | undefined, sentHash: string | undefined) {
  const hash = text === undefined ? sentHash : createHash('sha256').update(text).digest('hex')
  if (hash === undefined) throw new HttpError(400, 'Send a query or the hash of one.')
  if (sentHash !== undefined && sentHash !== hash)
    throw new HttpError(400, 'The hash is not that of the query.')
  const known = documents.get(hash)
  if (known) return known
  if (text === undefined) {
    // The words that tell a client to send the text too.
    return [new GraphQLError('PersistedQueryNotFound', { extensions: { code: 'PERSISTED_QUERY_NOT_FOUND' } })]
  }

  let document: DocumentNode
  try {
    document = parse(text)
  } catch (error) {
    if (error instanceof GraphQLError) return [error]
    throw error
  }
  const errors = validate(schema, document)
  if (errors.length) return [...errors]
  if (documents.size === MOST_DOCUMENTS) documents.clear()
  documents.set(hash, document)
  return document
}
