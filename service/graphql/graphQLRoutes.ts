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
  if (!document) return unknownHash

  const contextValue: Context = { world, viewer: user, origin, ownCopies: copiesByRelease(user) }
  const result = await execute({ schema, document, operationName, variableValues: variables, contextValue })
  // Without data nothing was carried out: the operation or its variables are wrong.
  if (result.errors && result.data === undefined) throw badRequest(result.errors)
  return reply(result)
}

/** The words that tell a client to send the text too. */
const unknownHash: Reply = {
  body: {
    errors: [{ message: 'PersistedQueryNotFound', extensions: { code: 'PERSISTED_QUERY_NOT_FOUND' } }],
  },
}

const badRequest = (errors: readonly GraphQLError[]) =>
  new HttpError(400, errors.map(({ message }) => message).join(' '))

function reply(result: ExecutionResult): Reply {
  for (const { originalError } of result.errors ?? []) {
    if (originalError && !(originalError instanceof GraphQLError)) console.error(originalError)
  }
  const status = result.errors?.map(({ extensions }) => extensions['status']).find(Number.isInteger)
  return { status: Number(status ?? 200), body: result }
}

const MAX_DOCUMENTS = 1000

/** Valid documents by the hash of their text. */
const documents = new Map<string, DocumentNode>()

/** The document of a text, or of the hash of one that was sent before; undefined for an unknown hash. */
function findDocument(text: string | undefined, sentHash: string | undefined) {
  const hash = text === undefined ? sentHash : createHash('sha256').update(text).digest('hex')
  if (hash === undefined) throw new HttpError(400, 'Send a query or the hash of one.')
  if (sentHash !== undefined && sentHash !== hash)
    throw new HttpError(400, 'The hash is not that of the query.')
  const known = documents.get(hash)
  if (known) return known
  if (text === undefined) return undefined

  const document = parseDocument(text)
  const errors = validate(schema, document)
  if (errors.length) throw badRequest(errors)
  if (documents.size === MAX_DOCUMENTS) documents.clear()
  documents.set(hash, document)
  return document
}

function parseDocument(text: string) {
  try {
    return parse(text)
  } catch (error) {
    throw error instanceof GraphQLError ? badRequest([error]) : error
  }
}
