import { openScreen } from '@/components/routing/navigate'
import { ROUTES } from '@/constants/routes'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import type { UserList } from '@/state/records'

export function openUserList({ id }: UserList) {
  void logEvent(AnalyticsGeneralEventKey.LISTS_CLICK_ITEM, { item_id: id })
  openScreen(ROUTES.LIST_DETAILS, { vellomiId: id })
}
