import { account } from './account'
import { buying } from './buying'
import { collection } from './collection'
import { community } from './community'
import { databasePages } from './databasePages'
import { discovery } from './discovery'
import { messages } from './messages'
import { orders } from './orders'
import { players } from './players'
import { selling } from './selling'

/** All parts of the store, by the key under which the store holds them. */
export const slices = {
  ...account,
  ...buying,
  ...collection,
  ...community,
  ...databasePages,
  ...discovery,
  ...messages,
  ...orders,
  ...players,
  ...selling,
}
