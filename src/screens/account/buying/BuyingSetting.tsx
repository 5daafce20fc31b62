import { useEffect } from 'react'
import { useSignedInName } from '@/components/hooks/useSignedInName'
import { ROUTES } from '@/constants/routes'
import { translate } from '@/i18n/translate'
import { getBuyerAddress } from '@/state/actions/account'
import { useAppDispatch } from '@/state/hooks'
import { SettingsPage } from '../settings/SettingsPage'

export function BuyingSetting() {
  const dispatch = useAppDispatch()
  const userName = useSignedInName()
  useEffect(() => {
    if (userName) void dispatch(getBuyerAddress({ userName }))
  }, [dispatch, userName])

  return (
    <SettingsPage
      title={translate('Buying')}
      rows={[
        [translate('Currency'), ROUTES.CURRENCY_SETTING],
        [translate('ShippingInfo'), ROUTES.SHIPPING_INFO],
      ]}
    />
  )
}
