import { address } from '@/core/address'
import { getAPIRequest, postAPIRequest } from '@/core/restClient'
import { storedIdentity } from '@/core/storedIdentity'
import type { Identifier, TimelineEntry } from '../records'
import { isTextSentAt, sendWrite } from '../write'

// A sale is a purchase to the buyer and an order to the seller. Each has its messages in its history.

type History = { timeline?: TimelineEntry[]; messages?: TimelineEntry[] }

/** Whether a message that the user sent then is in the history at this address. */
export async function isInHistory(path: string, message: string, sentAt: number) {
  const { data } = await getAPIRequest<History>(path)
  const username = storedIdentity()?.username
  const own = (data.timeline ?? data.messages ?? []).filter(({ from }) => from?.username === username)
  return isTextSentAt(
    sentAt,
    message,
    own.map(({ message: text, timestamp }) => ({ text, date: timestamp })),
  )
}

/** The seller's message to the buyer. */
export function sendOrderMessage(id: Identifier, message: string) {
  const path = address('/marketplace/orders/{id}/messages', { id })
  return sendWrite(() => postAPIRequest(path, { order_id: id, message }), {
    place: 'the history of this order',
    isDone: (_, sentAt) => isInHistory(path, message, sentAt),
  })
}
