import type { ServerResponse } from 'node:http'
import { sitePage } from '../website/sitePage.ts'

const { headers, body } = sitePage(
  'The app is being built',
  '<p>It will open here automatically, usually within two minutes. If it does not, run <code>npm start</code>.</p>',
)

/** Shown until the app has been built. Reloads every second. */
export const sendWaitingPage = (response: ServerResponse) =>
  response.writeHead(503, { ...headers, Refresh: '1' }).end(body)
