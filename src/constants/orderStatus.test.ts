import {
  getOrderStatus,
  OrderProgressStatus,
  PurchaseProgressStatus,
  TitleForPurchaseStatus,
  type ProgressStep,
} from './orderStatus'

const line = (steps: ProgressStep[]) => steps.map(({ id, isActive }) => (isActive ? `[${id}]` : id)).join(' ')

test.each([
  [undefined, undefined, '[10] 4 5 6'],
  [12, 'Refund Sent', '[10] 4 5 6'],
  [2, 'Buyer Contacted', '10 [2] 4 5 6'],
  [3, 'Invoice Sent', '10 [3] 5 6'],
  [6, 'Shipped', '10 4 5 [6]'],
  [15, 'In Progress', '10 4 5 [15] 6'],
  [10, 'Order Changed', '10 4 5 [4]'],
  [9, 'Cancelled (Per Buyer’s Request)', '10 4 5 [7]'],
  [14, "Cancelled (Per Buyer's Request)", '10 4 5 [7]'],
])('buyer (%s) and seller (%s) see the same progress', (id, text, expected) => {
  expect(line(PurchaseProgressStatus(id))).toBe(expected)
  expect(line(OrderProgressStatus(text))).toBe(expected)
})

test.each([
  ['Pending', 'Offer sent', 2],
  ['Cancelled (Item Unavailable)', 'Cancelled', 7],
  ['Refund Received', 'Refund Received', 7],
  ['Order Changed', 'Order Changed', 10],
  ['On Hold', 'On Hold', 10],
])('a card titles %s as %s', (status, title, id) => {
  expect(getOrderStatus(status)).toEqual({ title, id })
})

test.each([
  ['New Order', /^Before you can pay/],
  ['constructor', /^Before you can pay/],
  ['cancelled(perbuyer’srequest)', /as requested by you/],
  ['Cancelled (Refund Pending)', /^$/],
  ['Refund Received', /^$/],
])('the buyer’s sentence for %s', (status, sentence) => {
  expect(TitleForPurchaseStatus(status)).toMatch(sentence)
})
