import { z } from 'zod'
import { checked } from '../http/checked.ts'
import { HttpError, noContent, ok } from '../http/route.ts'
import type { Request, Route } from '../http/route.ts'
import { findUser, folderOf, mayWriteMessages, sendMessage } from '../world/community.ts'
import { markupToHtml } from '../world/markup.ts'
import type { Message, User } from '../world/types.ts'
import { pathNumber, signedIn } from './access.ts'
import { paged } from './paging.ts'
import { userSummary } from './records.ts'

export const messageRoutes: Route[] = [
  ['GET', '/messages', listMessages],
  ['POST', '/messages', writeMessage],
  ['PUT', '/messages', changeMessages],
  [
    'GET',
    '/messages/:id',
    (request) =>
      ok(messageRecord(request, ownMessage(request, signedIn(request), pathNumber(request, 'id')))),
  ],
]

function messageRecord(request: Request, message: Message) {
  const person = (username: string) => {
    const user = findUser(request.world, username)
    return {
      username,
      avatar_url: user ? userSummary(request, user).avatar_url : '',
      is_staff: user?.staff ?? false,
    }
  }
  const order = request.world.orders.get(message.orderId)
  return {
    id: message.id,
    subject: message.subject,
    body: message.body,
    timestamp: message.at,
    read: message.read,
    folder: folderOf(message),
    type: message.type,
    ...(order && { order_id: order.id, user_role: order.buyer === message.owner ? 'buyer' : 'seller' }),
    from_user: person(message.from),
    to_user: person(message.to),
  }
}

const folders = ['inbox', 'sent', 'trash', 'spam']

function listMessages(request: Request) {
  const { world, query } = request
  const { username } = signedIn(request)
  const folder = query.get('folder') || 'inbox'
  if (!folders.includes(folder)) throw new HttpError(400, `folder must be one of: ${folders.join(', ')}.`)
  const unreadOnly = query.get('unread_only') === 'true'
  const messages = [...world.messages.values()]
    .filter(
      (message) =>
        message.owner === username && folderOf(message) === folder && !(unreadOnly && message.read),
    )
    .sort((a, b) => b.at.localeCompare(a.at) || b.id - a.id)
  const { pagination, records } = paged(request, messages, (message) => messageRecord(request, message))
  return ok({ pagination, items: records })
}

function ownMessage({ world }: Request, user: User, id: number): Message {
  const message = world.messages.get(id)
  if (!message || message.owner !== user.username) throw new HttpError(404, 'Message not found.')
  return message
}

const newMessage = z.object({
  recipient: z.string().trim().min(1, 'Is needed'),
  subject: z.string().trim().min(1, 'Is needed').max(200),
  body: z.string().trim().min(1, 'Is needed').max(10_000),
})

function writeMessage(request: Request) {
  const { world, origin } = request
  const sender = signedIn(request)
  const { recipient, subject, body } = checked(newMessage, request.body)
  if (!mayWriteMessages(sender)) {
    throw new HttpError(403, 'Your account is too new to send messages. Please try again tomorrow.')
  }
  const user = findUser(world, recipient)
  if (!user) throw new HttpError(404, `${recipient} does not exist.`)
  sendMessage(world, {
    from: sender.username,
    to: user.username,
    subject,
    body: `<p>${markupToHtml(world, body, origin)}</p>`,
  })
  return noContent()
}

const change = z.object({
  ids: z.array(z.coerce.number().int()).min(1),
  read: z.boolean().optional(),
  deleted: z.boolean().optional(),
  spam: z.boolean().optional(),
})

/** Marks and moves several messages, all or none. */
function changeMessages(request: Request) {
  const user = signedIn(request)
  const { ids, read, deleted, spam } = checked(change, request.body)
  const messages = ids.map((id) => ownMessage(request, user, id))
  for (const message of messages) {
    if (read !== undefined) message.read = read
    if (deleted !== undefined) message.deleted = deleted
    if (spam !== undefined) message.spam = spam
  }
  return noContent()
}
