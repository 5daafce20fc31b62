import { getItemLabel } from '@/components/buttons/getItemLabel'
import { useCartIcon } from '@/components/headers/CartButton'
import { CommonHeader, type CommonHeaderProps } from '@/components/headers/CommonHeader'
import { openScreen } from '@/components/routing/navigate'
import { ROUTES } from '@/constants/routes'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { EmailIcon } from '@/icons'
import { useAppSelector } from '@/state/hooks'

/** The header with the cart and the inbox. */
export function SellerHeader(props: Pick<CommonHeaderProps, 'titleText' | 'titleCentered'>) {
  const unread = useAppSelector((state) => state.userProfileReducer.getUserProfileSuccess?.num_unread)
  return (
    <CommonHeader
      {...props}
      {...useCartIcon()}
      SecondIconLogo={EmailIcon}
      secondIconBadge={unread}
      secondIconLabel={getItemLabel(unread, 'message')}
      secondIconClick={() => {
        void logEvent(AnalyticsGeneralEventKey.MAIN_MENU_CLICK_INBOX)
        openScreen(ROUTES.MESSAGES)
      }}
    />
  )
}
