import { withPlainApostrophe } from '@/constants/orderStatus'
import { address } from '@/core/address'
import { translate } from '@/i18n/translate'
import { returnAddress } from '@/platform/returnAddress'
import type { Identifier, MarketplaceOrder } from '@/state/records'

const SHIPPING_IS_SETTLED = [
  'Payment Received',
  'Payment Pending',
  'In Progress',
  'Shipped',
  'Merged',
  'Refund Sent',
  'Refund Received',
]

export const canSetShipping = ({ status }: MarketplaceOrder) =>
  !status?.includes('Cancelled') && !SHIPPING_IS_SETTLED.includes(status ?? '')

export const canSetStatus = ({ next_status }: MarketplaceOrder, isRefundable: boolean) =>
  isRefundable || (next_status?.length ?? 0) > 1

/** Stands for the refund among the statuses. A refund is made on the web site. */
export const REFUND = translate('RefundOnVellomiCom')

export function showupdatedStatusText(status: string) {
  const plain = withPlainApostrophe(status)
  if (plain === translate('CancelledPerBuyersRequest')) return translate('UnpaidOrderCancelBuyersRequest')
  return plain === translate('CancelledItemUnavailable')
    ? translate('UnpaidOrderCancelItemUnavailable')
    : status
}

/** What the seller can change the order to. `value` is the service's own text. */
export const statusChoices = (order: MarketplaceOrder, isRefundable: boolean) => [
  ...(order.next_status ?? [])
    .filter((value) => value !== order.status)
    .map((value) => ({ value, title: showupdatedStatusText(value) })),
  ...(isRefundable ? [{ value: REFUND, title: translate('PaidOrderCancelAndRefund') }] : []),
]

/** The link by which the refund page leads back into the app. */
export const refundReturnLink = (id: Identifier) => address('vellomiapp://order/{id}/refund', { id })

export const refundPage = (uri: string, id: Identifier) =>
  address(uri, { prompt_refund: true, return_url: returnAddress(refundReturnLink(id)) })
