import { z } from 'zod'
import { checked } from '../http/checked.ts'
import { noContent } from '../http/route.ts'
import type { Route } from '../http/route.ts'
import { lastFMRoutes } from './lastFMRoutes.ts'
import type { OutsideState } from './outsideState.ts'
import { videoRoutes } from './videoRoutes.ts'

const callList = z.object({
  calls: z.array(
    z.object({ service: z.string(), operation: z.string(), arguments: z.unknown(), at: z.string() }),
  ),
})

/** Receives the app's calls to outside services, such as analytics, and returns their config values and flags. */
export const outsideRoutes = (outside: OutsideState): Route[] => [
  ...lastFMRoutes(outside),
  ...videoRoutes,
  [
    'POST',
    '/outside/calls',
    ({ body }) => {
      outside.addCalls(checked(callList, body).calls)
      return noContent()
    },
  ],
  ['GET', '/outside/config', () => ({ body: outside.config(), headers: { 'Cache-Control': 'no-store' } })],
]
