import { address } from '@/core/address'
import { failureMessage, failureStatus } from '@/core/restClient'
import { systemDialog } from '@/platform/systemDialog'
import type { Identifier, Message, MessageFolder } from '../records'
import { get, post, put, request } from '../request'
import { action } from '../slice'
import type { MessageUpdate } from '../slices/messages'
import { slices } from '../slices/slices'
import { getUserProfile } from './account'

export const getMessages = request({
  send: ({
    nextPage,
    ...query
  }: {
    folder?: MessageFolder
    unread_only?: boolean
    page?: number
    per_page?: number
    nextPage?: string
  }) => get(nextPage || address('/messages', query)),
  into: slices.getMessages,
  banner: ({ args: [{ nextPage }] }) => !nextPage,
})
export const clearMessages = action('CLEAR_MESSAGE')
/** Applies a change to the loaded messages, or replaces the whole list. */
export const updateMessages = action<MessageUpdate | Message[]>('UPDATE_MESSAGE')

/** Updates messages on the service, then the loaded list and the profile's unread count. */
export const markAsRead = request({
  send: ({ ids, read, deleted, spam }: MessageUpdate) => put('/messages', { ids, read, deleted, spam }),
  expects: 204,
  after: ({ dispatch, args: [update] }) => {
    const username = update.userDetails?.username
    if (username) void dispatch(getUserProfile(username))
    dispatch(updateMessages(update))
  },
  banner: true,
})

export const getMessageDetail = request({
  send: ({ messageID }: { messageID: Identifier }) => get(address('/messages/{messageID}', { messageID })),
  into: slices.getMessageDetail,
  repeats: false,
})
export const clearMessageDetails = action('CLEAR_MESSAGE_DETAILS_DATA')

/** Resolves to the status: 204 when the message was sent, 404 for an unknown recipient. */
export const composeMessageToUser = request({
  send: (message: { subject: string; body: string; recipient: string }) => post('/messages', message),
  into: slices.composeMessageData,
  expects: 204,
  payload: ({ status }) => ({ status }),
  result: ({ status }) => status,
  banner: ({ isRepeat }) => isRepeat,
  failed: ({ error, dispatch, args: [{ recipient }], isRepeat }) => {
    const status = failureStatus(error)
    if (status === 404) {
      const text = `Could not send message to ${recipient}. ${recipient} does not exist.`
      dispatch(slices.composeMessageData.error(text))
    } else if (!isRepeat) {
      systemDialog.alert('Error', failureMessage(error) || 'Something went wrong')
    }
    return status
  },
})
export const clearcomposeMessageToUserError = action('CLEAR_COMPOSE_MESSAGE_ERROR')
