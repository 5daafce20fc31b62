import { translate } from '@/i18n/translate'
import { counted } from '@/utils/counted'

/** The spoken label of a button that carries a count: the cart ("cart") or the messages. */
export function getItemLabel(count: number | undefined, kind: string): string {
  const some = count !== undefined && count >= 1
  if (kind === 'cart') {
    return some ? `${translate('Cart')}, ${counted(count, 'item')}` : translate('Cart')
  }
  return some ? `${counted(count, `${translate('Unread')} ${translate('Message')}`)}` : translate('Messages')
}
