import { useEffect, useRef } from 'react'
import { Pressable, View } from 'react-native'
import { Button } from '@/components/buttons/Button'
import { useOneAtATime } from '@/components/hooks/useOneAtATime'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { Text } from '@/components/primitives/Text'
import { LinkHelper } from '@/components/routing/LinkHelper'
import { openScreen } from '@/components/routing/navigate'
import type { SheetHandle } from '@/components/sheets/Sheet'
import { ROUTES } from '@/constants/routes'
import { LEGAL_PAGES, URLs } from '@/constants/URLs'
import { translate } from '@/i18n/translate'
import {
  AccountIcon,
  AppSettings,
  CollectionIcon,
  ExternalLinkOpenIcon,
  LockIcon,
  NotificationIcon,
  StoreIcon,
  TagIcon,
} from '@/icons'
import { getCountry, getCurrency } from '@/state/actions/account'
import { useAppDispatch } from '@/state/hooks'
import { logOut } from '../logOut'
import { ConfirmSheet } from '../settings/ConfirmSheet'
import { SettingsPage } from '../settings/SettingsPage'

const rows = [
  ['User', 'Edityourprofile', AccountIcon, ROUTES.USER_SETTINGS],
  ['Privacy', 'Choosehowmuch', LockIcon, ROUTES.PRIVACY_SETTING],
  ['Notifications', 'Customizewhen', NotificationIcon, ROUTES.NOTIFICATION],
  ['Collection', 'ManageyourCollection', CollectionIcon, ROUTES.COLLECTION_SETTING],
  ['Buying', 'Setyourshipping', TagIcon, ROUTES.BUYING_SETTING],
  ['Selling', 'Specifyshippingand', StoreIcon, ROUTES.SELLING_SETTING],
  ['Appsettings', 'Customizeapp', AppSettings, ROUTES.APPSETTING],
] as const

/** The settings menu, with the logout. */
export function Setting() {
  const dispatch = useAppDispatch()
  const colors = useThemeColors()
  const question = useRef<SheetHandle>(null)
  const [startLogout, isLoggingOut] = useOneAtATime(logOut)

  useEffect(() => {
    void dispatch(getCountry())
    void dispatch(getCurrency())
  }, [dispatch])

  return (
    <SettingsPage title={translate('Settings')}>
      <View style={{ marginVertical: -8 }}>
        {rows.map(([title, subtitle, Icon, screen]) => (
          <Pressable
            key={screen}
            role="button"
            onPress={() => openScreen(screen)}
            style={{ flexDirection: 'row', alignItems: 'center', gap: 16, paddingVertical: 12 }}
          >
            <View style={{ minWidth: 32, alignItems: 'center' }}>
              <Icon width={24} height={24} color={colors.black} />
            </View>
            <View style={{ flex: 1, gap: 4 }}>
              <Text variant="F700S18" accessibilityRole="header">
                {translate(title)}
              </Text>
              <Text variant="F400S14lh20">{translate(subtitle)}</Text>
            </View>
          </Pressable>
        ))}
      </View>
      <View style={{ gap: 12 }}>
        <Button
          label={translate('LogOut')}
          loading={isLoggingOut}
          minHeight={50}
          borderRadius={24}
          paddingVertical="s"
          marginVertical="zero"
          onPress={() => question.current?.open()}
        />
        <View style={{ alignItems: 'center' }}>
          {LEGAL_PAGES.map((key) => (
            <Pressable
              key={key}
              role="link"
              onPress={() => void LinkHelper(URLs[key])}
              style={{ flexDirection: 'row', alignItems: 'center', gap: 6, minHeight: 44 }}
            >
              <Text variant="F400S12" textDecorationLine="underline" flexShrink={1}>
                {translate(key)}
              </Text>
              <ExternalLinkOpenIcon width={10} height={10} color={colors.textSecondary} />
            </Pressable>
          ))}
        </View>
      </View>
      <ConfirmSheet
        ref={question}
        question={translate('LogoutConfirm')}
        action={translate('LogOut')}
        onConfirm={startLogout}
      />
    </SettingsPage>
  )
}
