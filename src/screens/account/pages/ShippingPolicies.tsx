import { useEffect } from 'react'
import { View } from 'react-native'
import { ErrorNotice } from '@/components/loading/ErrorNotice'
import { Text } from '@/components/primitives/Text'
import { URLs } from '@/constants/URLs'
import { translate } from '@/i18n/translate'
import { getUserShippingPolicy } from '@/state/actions/account'
import { useAppDispatch, useAppSelector } from '@/state/hooks'
import { counted } from '@/utils/counted'
import { SettingText } from '../settings/SettingRows'
import { ExternalLinkSetting } from '../settings/SettingRowsIndex'
import { SettingsPage } from '../settings/SettingsPage'
import { useOwnProfile } from '../useOwnProfile'

/** How many shipping policies the seller has, and the way to edit them. */
export function ShippingPolicies() {
  const dispatch = useAppDispatch()
  const { data: profile, hasFailed, retry } = useOwnProfile()
  const slice = useAppSelector((state) => state.getUserShippingPolicy)
  const policies = slice.getUserShippingPolicySuccess?.policies

  useEffect(() => {
    if (profile?.id) void dispatch(getUserShippingPolicy({ sellerId: profile.id }))
  }, [dispatch, profile])

  return (
    <SettingsPage title="Shipping policies">
      {/* Reloading the profile reloads the policies, too. */}
      {(hasFailed || Boolean(slice.getUserShippingPolicyError)) && <ErrorNotice onRetry={retry} />}
      <View accessible style={{ gap: 16 }}>
        <SettingText>{translate('ShippingCosts')}</SettingText>
        {policies && (
          <SettingText>
            You have <Text fontWeight="700">{counted(policies.length, 'shipping method')}</Text> enabled.
          </SettingText>
        )}
      </View>
      <ExternalLinkSetting settingLinkText="Edit shipping policies" settingLink={URLs.SellerOptions} />
    </SettingsPage>
  )
}
