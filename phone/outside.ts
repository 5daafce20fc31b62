/** The sample accounts of the local service. */
export type Account = 'collector' | 'seller' | 'newcomer'

/** What the person does outside the app: the account that they type into the sign-in page. */
export const outside: { account: Account } = { account: 'collector' }
