import type { MMKV } from 'react-native-mmkv'

/** The sample accounts of the local service. */
export type Account = 'collector' | 'seller' | 'newcomer' | 'shopper'

/** What goes on outside the app: the account that is typed into the sign-in page, and the requests under way. */
export const outside = {
  account: 'collector' as Account,
  openRequests: 0,
  /** What the phone has stored. */
  stores: [] as MMKV[],
  /** Whether the service's records, or something in the app, may no longer be as they were at the start. */
  isChanged: false,
  /** Ends the steps of a row that has run out of time. */
  isTimeUp: false,
  /** The milliseconds by which the clock was turned back. */
  turnedBack: 0,
  /** Called with each request. May answer in place of the service. */
  onRequest: async (_request: Request): Promise<Response | undefined> => undefined,
}

/** Whether a request to the service is one that changes its records. */
export async function isWrite(request: Request) {
  const { pathname } = new URL(request.url)
  if (pathname === '/graphql') return /"operationName":"(Add|Remove)/.test(await request.clone().text())
  return pathname.startsWith('/v3') && request.method !== 'GET'
}
