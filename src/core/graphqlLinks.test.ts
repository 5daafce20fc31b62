import { ApolloClient, ApolloLink, gql, InMemoryCache, Observable, ServerError } from '@apollo/client'
import { of } from 'rxjs'
import { errorLink } from './graphqlLinks'
import { logAppError } from './logAppError'

jest.mock('./logAppError', () => ({ logAppError: jest.fn() }))

const reports = () => jest.mocked(logAppError).mock.calls.map(([error, options]) => ({ error, ...options }))

const send = (answer: () => Observable<ApolloLink.Result>) => {
  jest.mocked(logAppError).mockClear()
  const client = new ApolloClient({
    cache: new InMemoryCache(),
    link: ApolloLink.from([errorLink, new ApolloLink(answer)]),
  })
  return client.query({ query: gql('query Wants { wants }') }).catch(() => {})
}

test('equal errors of a reply are one report, different ones are several', async () => {
  const error = (message: string, path: string) => ({
    message,
    path: [path],
    extensions: { code: 'FORBIDDEN' },
  })
  const errors = [error('Not yours', 'a'), error('Not yours', 'b'), error('Too many', 'c')]
  await send(
    () =>
      new Observable((observer) => {
        observer.next({ data: null, errors })
        observer.complete()
      }),
  )
  expect(reports()).toMatchObject([
    {
      fingerprint: 'graphql-error-Wants',
      userAttributes: { paths: '[["a"],["b"]]', errorCodes: 'FORBIDDEN,FORBIDDEN', isAuthError: 'true' },
    },
    { userAttributes: { paths: '[["c"]]' } },
  ])
})

test('a service that asks for the text of a document is no failure', async () => {
  await send(() => of({ errors: [{ message: 'PersistedQueryNotFound' }] }))
  expect(reports()).toEqual([])
})

test('an error status is reported with the message in its body', async () => {
  const response = new Response(null, { status: 503 })
  const bodyText = JSON.stringify({ errors: [{ message: 'Closed' }] })
  await send(
    () => new Observable((observer) => observer.error(new ServerError('No', { response, bodyText }))),
  )
  expect(reports()).toMatchObject([
    { fingerprint: 'graphql-error-Wants', error: { message: 'Closed' } },
    { fingerprint: 'network-error-Wants-503', userAttributes: { statusCode: '503', errorType: 'server' } },
  ])
})
