import { address } from '@/core/address'
import { failureMessage, failureStatus, getAPIRequest } from '@/core/restClient'
import { systemDialog } from '@/platform/systemDialog'
import type { Identifier, Message, MessageFolder, PagedReply } from '../records'
import { get, post, put, request, type Paging } from '../request'
import { action } from '../slice'
import type { MessageUpdate } from '../slices/messages'
import { slices } from '../slices/slices'
import { hasValues } from '../write'

export const getMessages = request({
  send: ({ nextPage, ...query }: Paging & { folder?: MessageFolder; unread_only?: boolean }) =>
    get(nextPage || address('/messages', query)),
  into: slices.getMessages,
  keptByCaller: true,
  result: ({ data }) => data,
  banner: ({ args: [{ nextPage }] }) => !nextPage,
})
export const clearMessages = action('CLEAR_MESSAGE')
/** Applies a change to the loaded messages, or replaces the whole list. */
export const updateMessages = action<MessageUpdate | Message[]>('UPDATE_MESSAGE')

async function hasChanged(id: Identifier = '', change: Partial<MessageUpdate>) {
  const { data } = await getAPIRequest<Message>(address('/messages/{id}', { id }))
  const { read, folder } = data
  const place = folder && { deleted: folder === 'trash', spam: folder === 'spam' }
  return hasValues({ read, ...place }, change)
}

/** Updates messages on the service, then the loaded list. */
export const markAsRead = request({
  send: ({ ids, read, deleted, spam }: MessageUpdate) => put('/messages', { ids, read, deleted, spam }),
  target: ({ ids }) => `messages ${ids.join()}`,
  expects: 204,
  // The service changes all of them or none.
  inDoubt: {
    place: 'your messages',
    changes: ['messages'],
    isDone: ([{ ids, read, deleted, spam }]) => hasChanged(ids[0], { read, deleted, spam }),
  },
  after: ({ dispatch, args: [update] }) => dispatch(updateMessages(update)),
  banner: true,
  failed: ({ dispatch, error, args: [{ ids }] }) => {
    // It was removed for good elsewhere. Of several, nobody knows which one.
    if (failureStatus(error) === 404 && ids.length === 1)
      dispatch(updateMessages({ ids, instantRemove: true }))
  },
})

export const getMessageDetail = request({
  send: ({ messageID }: { messageID: Identifier }) => get(address('/messages/{messageID}', { messageID })),
  into: slices.getMessageDetail,
})
export const clearMessageDetails = action('CLEAR_MESSAGE_DETAILS_DATA')

type NewMessage = { subject: string; body: string; recipient: string }

/** The words of the service's HTML, without its tags. */
const plain = (html: string) => html.replace(/<[^>]*>/g, ' ')

function sentMessage({ recipient, subject, body }: NewMessage) {
  const name = recipient.trim().toLowerCase()
  return {
    to: `messages to ${name}`,
    text: `${subject} ${body}`,
    read: async () => {
      const path = address('/messages', { folder: 'sent', page: 1, per_page: 10 })
      const { data } = await getAPIRequest<PagedReply<'items', Message>>(path)
      return data.items
        .filter(({ to_user }) => to_user?.username.toLowerCase() === name)
        .map((sent) => ({ text: `${sent.subject} ${plain(sent.body)}`, date: sent.timestamp }))
    },
  }
}

/** Resolves to the status: 204 when the message was sent, 404 for an unknown recipient. */
export const composeMessageToUser = request({
  send: ({ recipient, ...message }: NewMessage) =>
    post('/messages', { ...message, recipient: recipient.trim() }),
  into: slices.composeMessageData,
  target: ({ recipient }) => `messages to ${recipient}`,
  expects: 204,
  inDoubt: {
    place: 'your sent messages',
    changes: ['messages'],
    adds: ([message]) => sentMessage(message),
  },
  payload: ({ status }) => ({ status }),
  result: ({ status }) => status,
  failed: ({ error, dispatch, args: [{ recipient }], end }) => {
    if (end === 'unclear') return undefined
    const status = failureStatus(error)
    if (status === 404) {
      const text = `Could not send message to ${recipient}. ${recipient} does not exist.`
      dispatch(slices.composeMessageData.error(text))
    } else {
      systemDialog.alert('Error', failureMessage(error) || 'Something went wrong')
    }
    return status
  },
})
export const clearcomposeMessageToUserError = action('CLEAR_COMPOSE_MESSAGE_ERROR')
