import type { Identifier, Message } from '../records'
import { extend, fields, list, none, paged, single } from '../slice'

/** A change to messages: sent to the service, then applied to the loaded list. */
export type MessageUpdate = {
  ids: Identifier[]
  read?: boolean
  deleted?: boolean
  spam?: boolean
  /** Removes the messages from the loaded list at once. */
  instantRemove?: boolean
  unSelectAll?: boolean
}

export function updated(messages: readonly Message[], update: MessageUpdate | Message[]): Message[] {
  if (Array.isArray(update)) return update
  const ids = new Set(update.ids.map(String))
  const isMeant = ({ id }: Message) => ids.has(String(id))

  if (update.deleted || update.instantRemove) return messages.filter((message) => !isMeant(message))
  const { read } = update
  if (read !== undefined)
    return messages.map((message) => (isMeant(message) ? { ...message, read, selected: false } : message))
  if (update.unSelectAll) return messages.map((message) => ({ ...message, selected: false }))
  return [...messages]
}

export const messages = {
  getMessages: extend(
    paged(fields('getMessage', 'Data'), 'GET_MESSAGES', 'items', list<Message>(), {
      startsLoading: true,
      clear: 'CLEAR_MESSAGE',
      clearsToIdle: true,
    }),
    {},
    {
      UPDATE_MESSAGE: ({ getMessageData }, update: MessageUpdate | Message[]) => ({
        getMessageData: updated(getMessageData, update),
      }),
    },
  ),

  getMessageDetail: single(fields('getMessageDetail', 'Success'), 'GET_MESSAGE_DETAILS', none<Message>(), {
    startsLoading: true,
    clear: 'CLEAR_MESSAGE_DETAILS_DATA',
  }),

  composeMessageData: single(
    fields('composeMessage', 'DataSuccess'),
    'COMPOSE_MESSAGE',
    none<{ status: number }>(),
    { clear: 'CLEAR_COMPOSE_MESSAGE_ERROR' },
  ),
}
