import { translate } from '@/i18n/translate'
import { formatCount } from '@/utils/formatCount'

/** The spoken label of a button that carries a count: the cart ("cart") or the messages. */
export function getItemLabel(count: number | undefined, kind: string): string {
  const some = count !== undefined && count >= 1
  if (kind === 'cart') {
    return some
      ? `${translate('Cart')}, ${formatCount(count)} ${translate(count === 1 ? 'item' : 'Items')}`
      : translate('Cart')
  }
  return some
    ? `${formatCount(count)} ${translate('Unread')} ${translate(count === 1 ? 'Message' : 'Messages')}`
    : translate('Messages')
}
