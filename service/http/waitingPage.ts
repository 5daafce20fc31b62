import type { ServerResponse } from 'node:http'
import { sitePage } from '../website/sitePage.ts'

const { headers, body } = sitePage(
  'The app is being built',
  '<p>It opens here by itself, mostly within two minutes. If it does not, run <code>npm start</code>.</p>',
)

/** Stands in for the app while there is none yet, and looks for it each second. */
export const sendWaitingPage = (response: ServerResponse) =>
  response.writeHead(503, { ...headers, Refresh: '1' }).end(body)
