import {
  BuyerContactedIcon,
  CancelledDisabled,
  CancelledIcon,
  InProgressDisabled,
  InProgressIcon,
  InvoiceSentDisabled,
  InvoiceSentIcon,
  MergedDisabled,
  MergedIcon,
  NewOrderIcon,
  NewOrderIconDisabled,
  PaymentPendingDisabled,
  PaymentPendingIcon,
  PaymentReceivedDisabled,
  PaymentReceivedIcon,
  RefundSendIcon,
  RefundSentDisabled,
  ShippedIcon,
  ShippedIconDisabled,
} from '@/icons'
import { createElement, type ComponentType } from 'react'

// A sale is a purchase to the buyer and an order to the seller. The service alone decides its status: a purchase
// names it by id and by text, an order by text only.

type StatusId = number | string | null | undefined
type StatusText = string | null | undefined

/** Each step's icon code, which is not always the id of its status. */
const stepIcons = {
  newOrder: 10,
  buyerContacted: 2,
  invoiceSent: 3,
  paymentPending: 4,
  paymentReceived: 5,
  shipped: 6,
  inProgress: 15,
  orderChanged: 4,
  merged: 11,
  cancelledNonPayingBuyer: 7,
  cancelledItemUnavailable: 7,
  cancelledPerBuyersRequest: 7,
  cancelledRefundReceived: 7,
  cancelledRefundPending: 7,
}

type StepName = keyof typeof stepIcons
export type ProgressStep = { id: number; name: StepName; isActive: boolean }

const usual: StepName[] = ['newOrder', 'paymentPending', 'paymentReceived', 'shipped']

/** The progress line for each active step. A step without a row ends the sale, and takes the place of "shipped". */
const lines: Partial<Record<StepName, StepName[]>> = {
  newOrder: usual,
  buyerContacted: ['newOrder', 'buyerContacted', 'paymentPending', 'paymentReceived', 'shipped'],
  invoiceSent: ['newOrder', 'invoiceSent', 'paymentReceived', 'shipped'],
  paymentPending: usual,
  paymentReceived: usual,
  shipped: usual,
  inProgress: ['newOrder', 'paymentPending', 'paymentReceived', 'inProgress', 'shipped'],
}

const progress = (active: StepName = 'newOrder'): ProgressStep[] =>
  (lines[active] ?? [...usual.slice(0, -1), active]).map((name) => ({
    id: stepIcons[name],
    name,
    isActive: name === active,
  }))

const activeSteps: { step: StepName; ids: number[]; text: string }[] = [
  { step: 'buyerContacted', ids: [2], text: 'Buyer Contacted' },
  { step: 'invoiceSent', ids: [3], text: 'Invoice Sent' },
  { step: 'paymentPending', ids: [4], text: 'Payment Pending' },
  { step: 'paymentReceived', ids: [5], text: 'Payment Received' },
  { step: 'shipped', ids: [6], text: 'Shipped' },
  { step: 'inProgress', ids: [15], text: 'In Progress' },
  { step: 'orderChanged', ids: [10], text: 'Order Changed' },
  { step: 'merged', ids: [11], text: 'Merged' },
  { step: 'cancelledNonPayingBuyer', ids: [7, 8, 9, 14], text: 'Cancelled (Non-Paying Buyer)' },
  { step: 'cancelledItemUnavailable', ids: [], text: 'Cancelled (Item Unavailable)' },
  { step: 'cancelledPerBuyersRequest', ids: [], text: "Cancelled (Per Buyer's Request)" },
  { step: 'cancelledRefundReceived', ids: [], text: 'Cancelled (Refund Received)' },
  { step: 'cancelledRefundPending', ids: [], text: 'Cancelled (Refund Pending)' },
]

/** The service writes the apostrophe in either form. */
export const withPlainApostrophe = (status: string) => status.replaceAll('’', "'")

export const PurchaseProgressStatus = (statusId: StatusId) =>
  progress(activeSteps.find(({ ids }) => ids.includes(Number(statusId)))?.step)

export const OrderProgressStatus = (status: StatusText) =>
  progress(activeSteps.find(({ text }) => text === withPlainApostrophe(status ?? ''))?.step)

const icons: [ids: number[], enabled: ComponentType, disabled: ComponentType][] = [
  [[2], BuyerContactedIcon, BuyerContactedIcon],
  [[3], InvoiceSentIcon, InvoiceSentDisabled],
  [[4], PaymentPendingIcon, PaymentPendingDisabled],
  [[5], PaymentReceivedIcon, PaymentReceivedDisabled],
  [[6], ShippedIcon, ShippedIconDisabled],
  [[7, 8, 9, 14], CancelledIcon, CancelledDisabled],
  [[11], MergedIcon, MergedDisabled],
  [[12, 13], RefundSendIcon, RefundSentDisabled],
  [[15], InProgressIcon, InProgressDisabled],
]

/** The drawn icon of a status id, or of a step's icon code. */
export function PurchaseStatusIcon(statusId: StatusId, isDisabled = false) {
  const [, enabled = NewOrderIcon, disabled = NewOrderIconDisabled] =
    icons.find(([ids]) => ids.includes(Number(statusId))) ?? []
  return createElement(isDisabled ? disabled : enabled)
}

const cardActions = new Map<number, 'Pay now' | 'Leave feedback' | 'View new order'>([
  [1, 'Pay now'],
  [3, 'Pay now'],
  [6, 'Leave feedback'],
  [11, 'View new order'],
])

/** The action label of a purchase's card, if it has one. */
export const PaymentButtonTypes = (statusId: StatusId) => cardActions.get(Number(statusId))

const sentences = new Map(
  Object.entries({
    invoicesent: 'Ready for payment! Please pay within 4 days, so the Seller can ship this order.',
    buyercontacted:
      'Be sure to communicate with the seller if they have any questions that need to be addressed.',
    paymentpending:
      "You've paid! The Seller will confirm that they received payment and will ship this order soon!",
    paymentreceived: "You've paid! The Seller has received payment and will ship this order soon!",
    inprogress: 'The seller is working on this order.',
    shipped: 'Your order has been shipped and is on its way!',
    merged:
      'You placed a few different orders with the same seller, and the seller has merged them together.',
    refundsent:
      'The seller has indicated that this order was refunded.  Please confirm that you received a refund via the payment method originally used for this order.',
    cancellednonpayingbuyer:
      'Your order was canceled by the Seller after 4 days because they never received payment.',
    cancelleditemunavailable:
      'Your order was canceled by the Seller because the item was out of stock or no longer available.',
    cancelledperbuyersrequest:
      'Your order was canceled by the seller, as requested by you. If you did not request for this order to be cancelled, please communicate with the Seller or contact Vellomi Support.',
    cancelledrefundreceived: 'You have acknowleged receiving a refund for this order.',
    // The default sentence, about a shipping price, would be wrong for these.
    cancelled: '',
    cancelledrefundpending: '',
    refundreceived: '',
    orderchanged: '',
  }),
)

/** What a status means to the buyer. Case, spaces and punctuation of the text don't count. */
export const TitleForPurchaseStatus = (status: StatusText) =>
  sentences.get((status ?? '').toLowerCase().replace(/[^a-z]/g, '')) ??
  'Before you can pay, the seller will need to add a price for shipping. You should receive an update within 4 days from the seller.'

const cardIcons = new Map([
  ['Buyer Contacted', 2],
  ['Invoice Sent', 3],
  ['Payment Pending', 4],
  ['Payment Received', 5],
  ['In Progress', 15],
  ['Shipped', 6],
  ['Merged', 11],
  ['Refund Sent', 12],
  ['Refund Received', 7],
])

/** The title and icon code of a list's card. An unknown status is shown as it was sent. */
export function getOrderStatus(status: StatusText) {
  const text = status ?? ''
  if (text === 'Pending') return { title: 'Offer sent', id: 2 }
  if (text.startsWith('Cancelled')) return { title: 'Cancelled', id: 7 }
  return { title: text, id: cardIcons.get(text) ?? stepIcons.newOrder }
}

/** The status filters of purchases and orders. The service takes these titles as they stand. */
export const statusFilterValues = [
  'All',
  'Invoice sent',
  'Payment pending',
  'Payment received',
  'In progress',
  'Shipped',
  'Merged',
  'Cancelled',
  'Refund sent',
] as const
