import { sendMessage } from './community.ts'
import { escapeHtml } from './markup.ts'
import { orderStatusTexts } from './orders.ts'
import type { Instant, Order, World } from './types.ts'

/** The service's own account, which writes notices and newsletters. */
export const SERVICE_ACCOUNT = 'Vellomi'

/** The service's notices are whole pages. */
export const notice = (title: string, text: string) =>
  `<!doctype html><html><head><meta name="viewport" content="width=device-width"></head>` +
  `<body style="font-family:sans-serif"><div id="deh-logo"><b>Vellomi</b></div>` +
  `<div id="deh-content-cell"><h1>${escapeHtml(title)}</h1><p>${escapeHtml(text)}</p></div></body></html>`

/** Tells the buyer or the seller where their order stands, or what the other one wrote on it. */
export function tellOfOrder(
  world: World,
  order: Order,
  role: 'buyer' | 'seller',
  { text, at, read }: { text?: string; at?: Instant; read?: boolean } = {},
) {
  const status = orderStatusTexts[order.statusId]
  const standing =
    role === 'buyer'
      ? `Your order from ${order.seller} is now "${status}".`
      : `The order from ${order.buyer} is now "${status}".`
  sendMessage(world, {
    from: SERVICE_ACCOUNT,
    to: order[role],
    type: 'order-notification',
    orderId: order.id,
    subject: `Order ${order.id}: ${text === undefined ? status : 'new message'}`,
    body: notice(`Order ${order.id}`, text ?? standing),
    ...(at && { at }),
    ...(read !== undefined && { read }),
  })
}
