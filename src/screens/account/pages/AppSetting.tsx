import { useEffect, useRef, useState } from 'react'
import { Pressable, View } from 'react-native'
import { Text } from '@/components/primitives/Text'
import type { SheetHandle } from '@/components/sheets/Sheet'
import { checkRemoteConfigForBetaVersion, fetchBetaVersions } from '@/core/betaVersions'
import { useStoredBoolean, useStoredText } from '@/core/storage'
import { translate, type TranslationKey } from '@/i18n/translate'
import { isLastFMAvailable } from '@/media/lastFM/lastFM'
import { bugReporter } from '@/platform/bugReporter'
import { device } from '@/platform/device'
import { links } from '@/platform/links'
import { useTheme } from '@/theme/ThemeProvider'
import { SettingBlock, SettingNavItem, SwitchRow, SystemSettingsBar } from '../settings/SettingRows'
import { SettingsPage } from '../settings/SettingsPage'
import { LastFMSheet } from './LastFMSheet'

const COLLAPSED_LENGTH = 10

/** What the user sets for this device alone. */
export function AppSetting() {
  const { isDark, toggleDarkMode } = useTheme()
  const lastFM = useRef<SheetHandle>(null)

  return (
    <SettingsPage title={translate('Appsettings')}>
      <SettingBlock heading={translate('Preferences')}>
        <View>
          <SwitchRow label={translate('EnableDarkMode')} isOn={isDark} onChange={() => toggleDarkMode()} />
          <StoredSwitch label="ShakeTo" name="randomItem" />
          <StoredSwitch label="DownloadRelease" name="downloadImageBoolean" />
          <StoredSwitch label="ShowArtistwidget" name="appWidget" />
          <StoredSwitch label="EnableHapticFeedback" name="hapticFeedback" />
          <DeveloperSwitch />
          {isLastFMAvailable && <SettingNavItem title="Last.FM" onPress={() => lastFM.current?.open()} />}
        </View>
      </SettingBlock>
      {links.hasSystemSettings && (
        <SettingBlock heading={translate('Permissions')} text={translate('ManageApp')}>
          <SystemSettingsBar />
        </SettingBlock>
      )}
      <SettingBlock heading={translate('AppVersion')} text={`v${device.version} (${device.buildNumber})`}>
        <BetaVersions />
      </SettingBlock>
      <LastFMSheet ref={lastFM} />
    </SettingsPage>
  )
}

function StoredSwitch({ label, name }: { label: TranslationKey; name: string }) {
  const [isOn = true, setOn] = useStoredBoolean(name)
  return <SwitchRow label={translate(label)} isOn={isOn} onChange={setOn} />
}

/** Shows the bug-report button. Until the user decides, beta builds have it. */
function DeveloperSwitch() {
  const [choice, setChoice] = useStoredText('instabug')
  const [isBeta] = useState(checkRemoteConfigForBetaVersion)
  useEffect(() => bugReporter.setInvocationEvents([]), [])

  const change = (isOn: boolean) => {
    setChoice(String(isOn))
    bugReporter.setInvocationEvents([])
  }
  return (
    <SwitchRow label="Enable Developer Mode" isOn={choice ? choice === 'true' : isBeta} onChange={change} />
  )
}

/** For support staff: why the bug-report button shows or not, and which builds count as beta. */
function BetaVersions() {
  const [code = ''] = useStoredText('instabugStatusCode')
  const [versions] = useState(() => String(fetchBetaVersions()))
  const [isCollapsed, setCollapsed] = useState(true)
  return (
    <Pressable
      accessibilityRole="text"
      onPress={() => setCollapsed(!isCollapsed)}
      style={{ minHeight: 44, justifyContent: 'center' }}
    >
      <Text variant="textSecondarySmall">{`BV:${code} ${isCollapsed ? versions.slice(0, COLLAPSED_LENGTH) : versions}`}</Text>
    </Pressable>
  )
}
