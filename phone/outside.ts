/** The sample accounts of the local service. */
export type Account = 'collector' | 'seller' | 'newcomer' | 'shopper'

/** What goes on outside the app: the account that is typed into the sign-in page, and the requests under way. */
export const outside = {
  account: 'collector' as Account,
  openRequests: 0,
  /** Hears of each request, and may answer in place of the service. */
  onRequest: async (_request: Request): Promise<Response | undefined> => undefined,
}
