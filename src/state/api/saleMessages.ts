import { address } from '@/core/address'
import { getAPIRequest, postAPIRequest } from '@/core/restClient'
import { storedIdentity } from '@/core/storedIdentity'
import type { Identifier, TimelineEntry } from '../records'
import { sendWrite } from '../write'

// A sale is a purchase to the buyer and an order to the seller. Each has its messages in its history.

type History = { timeline?: TimelineEntry[]; messages?: TimelineEntry[] }

/** How to find a message that is being added to the history at this path. */
export const messageIn = (path: string, message: string) => ({
  to: path,
  text: message,
  read: async () => {
    const { data } = await getAPIRequest<History>(path)
    const username = storedIdentity()?.username
    return (data.timeline ?? data.messages)
      ?.filter(({ from }) => from?.username === username)
      .map(({ message: text, timestamp }) => ({ text, date: timestamp }))
  },
})

/** The seller's message to the buyer. */
export function sendOrderMessage(id: Identifier, message: string) {
  const path = address('/marketplace/orders/{id}/messages', { id })
  return sendWrite(() => postAPIRequest(path, { order_id: id, message }), {
    place: 'the history of this order',
    changes: ['orders'],
    adds: () => messageIn(path, message),
  })
}
