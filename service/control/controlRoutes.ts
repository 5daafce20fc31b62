import { z } from 'zod'
import { checked } from '../http/checked.ts'
import { noContent, ok } from '../http/route.ts'
import type { Route } from '../http/route.ts'
import type { OutsideState } from '../outside/outsideState.ts'
import { resetWorld } from '../world/createWorld.ts'
import { faultList } from './faults.ts'
import type { Faults } from './faults.ts'
import { fillAccount } from './fillAccount.ts'
import { recordNames } from './recordNames.ts'
import type { RequestLog } from './requestLog.ts'
import { spoilKind, type SpoilKind } from './spoilt.ts'

const accountRecord = z.object({
  username: z.string().regex(/^[\w.-]{1,40}$/),
  collection: z.int().min(0).max(100_000).default(0),
  wantlist: z.int().min(0).max(100_000).default(0),
})

/** Texts are remote-config values, booleans are flags. */
const configRecord = z.record(z.string(), z.union([z.string(), z.boolean()]))
const groupedConfig = z.strictObject({
  values: z.record(z.string(), z.string()).default({}),
  flags: z.record(z.string(), z.boolean()).default({}),
})

type Control = { log: RequestLog; faults: Faults; outside: OutsideState; spoil: (kind: SpoilKind) => void }

/** Commands for tests and for trying things out. */
export const controlRoutes = ({ log, faults, outside, spoil }: Control): Route[] => [
  ['GET', '/_control/requests', () => ok(log.list())],
  ['GET', '/_control/calls', () => ok(outside.calls())],
  ['GET', '/_control/names', ({ world }) => ok(recordNames(world))],
  [
    'POST',
    '/_control/faults',
    ({ body }) => {
      faults.add(checked(faultList, body))
      return noContent()
    },
  ],
  [
    'POST',
    '/_control/spoil',
    ({ body }) => {
      spoil(checked(z.object({ kind: spoilKind }), body).kind)
      return noContent()
    },
  ],
  [
    'POST',
    '/_control/config',
    ({ body }) => {
      const grouped = groupedConfig.safeParse(body)
      if (grouped.success) outside.setConfig(grouped.data.values, grouped.data.flags)
      else {
        const entries = Object.entries(checked(configRecord, body))
        const values = entries.flatMap(([key, value]) => (typeof value === 'string' ? [[key, value]] : []))
        const flags = entries.flatMap(([key, value]) => (typeof value === 'boolean' ? [[key, value]] : []))
        outside.setConfig(Object.fromEntries(values), Object.fromEntries(flags))
      }
      return ok(outside.config())
    },
  ],
  [
    'POST',
    '/_control/accounts',
    ({ world, body }) => {
      const { username, collection, wantlist } = checked(accountRecord, body)
      const user = fillAccount(world, username, collection, wantlist)
      return ok({ username: user.username, collection: user.copies.size, wantlist: user.wants.size })
    },
  ],
  [
    'POST',
    '/_control/reset',
    ({ world }) => {
      resetWorld(world)
      faults.clear()
      spoil('none')
      log.clear()
      outside.reset()
      return noContent()
    },
  ],
]
