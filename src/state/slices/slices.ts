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

/** All slices, by their key in the state. */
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
