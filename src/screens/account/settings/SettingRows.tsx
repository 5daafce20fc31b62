import type { ComponentType, ReactNode } from 'react'
import { Pressable, View } from 'react-native'
import { Toggle } from '@/components/forms/Toggle'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { Text } from '@/components/primitives/Text'
import { LinkHelper } from '@/components/routing/LinkHelper'
import { translate } from '@/i18n/translate'
import { AngleRightIcon, ExternalLinkOpenIcon } from '@/icons'
import { links } from '@/platform/links'

type Icon = ComponentType<{ color?: string; width?: number; height?: number }>

const row = {
  flexDirection: 'row',
  alignItems: 'center',
  gap: 12,
  minHeight: 52,
  paddingVertical: 8,
} as const

export const SettingText = ({ children }: { children: ReactNode }) => (
  <Text variant="F400S14" color="textPrimary" lineHeight={20} flexShrink={1}>
    {children}
  </Text>
)

type SettingBlockProps = { heading?: string; text?: string; children?: ReactNode }

/** One group of settings: its heading, an explanation and its controls. */
export function SettingBlock({ heading, text, children }: SettingBlockProps) {
  return (
    <View style={{ gap: 12 }}>
      {heading && (
        <Text variant="F700S18" accessibilityRole="header">
          {heading}
        </Text>
      )}
      {text && <SettingText>{text}</SettingText>}
      {children}
    </View>
  )
}

/** A menu row. Its arrow can be replaced by another icon, or by none with null. */
export function SettingNavItem(props: { title: string; onPress: () => void; Icon?: Icon | null }) {
  const { title, onPress, Icon = AngleRightIcon } = props
  const colors = useThemeColors()
  return (
    <Pressable role="button" onPress={onPress} style={row}>
      <Text variant="F400S16" flex={1}>
        {title}
      </Text>
      {Icon && <Icon width={16} height={16} color={colors.textPrimary} />}
    </Pressable>
  )
}

type SettingBarProps = {
  text: string
  onPress: () => void
  label?: string
  fill?: 'black' | 'textPrimary'
  Icon?: Icon
  disabled?: boolean
  isBusy?: boolean
}

/** The full-width button of the settings. */
export function SettingBar(props: SettingBarProps) {
  const { text, onPress, label, fill = 'black', Icon, disabled, isBusy } = props
  const colors = useThemeColors()
  return (
    <Pressable
      role="button"
      // Without a label, Android would go on calling the button "busy" after it has been.
      aria-label={label ?? text}
      aria-busy={isBusy}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [
        row,
        { minHeight: 48, paddingHorizontal: 16, borderRadius: 4, backgroundColor: colors[fill] },
        (isBusy || pressed) && { opacity: 0.7 },
        disabled && { opacity: 0.4 },
      ]}
    >
      <Text variant="F400S16" color="white" flex={1} textAlign={Icon ? 'left' : 'center'}>
        {text}
      </Text>
      {Icon && <Icon width={16} height={16} color={colors.white} />}
    </Pressable>
  )
}

/** Opens the app's page in the system's settings; a browser has none. */
export const SystemSettingsBar = () =>
  links.hasSystemSettings && (
    <SettingBar text={translate('Opensystem')} onPress={() => void links.openSystemSettings()} />
  )

type WebLink = { settingLink: string; settingLinkText: string }

/** The bar that opens a page of the web site. */
export const ExternalLinkSetting = ({ settingLink, settingLinkText }: WebLink) => (
  <SettingBar
    text={settingLinkText}
    label={`${settingLinkText} , Button, opens in a new tab`}
    Icon={ExternalLinkOpenIcon}
    onPress={() => void LinkHelper(settingLink)}
  />
)

/** A setting that is changed on the web site: an explanation and the link. */
export const AccountSettingsType = (props: WebLink & { settingHeader: string; settingDetails: string }) => (
  <SettingBlock heading={props.settingHeader} text={props.settingDetails}>
    <SettingBar
      text={props.settingLinkText}
      fill="textPrimary"
      Icon={ExternalLinkOpenIcon}
      onPress={() => void LinkHelper(props.settingLink)}
    />
  </SettingBlock>
)

type SwitchRowProps = { label: string; isOn: boolean; onChange: (isOn: boolean) => void; disabled?: boolean }

export function SwitchRow({ label, isOn, onChange, disabled }: SwitchRowProps) {
  return (
    <View style={[row, { paddingVertical: 0 }]}>
      {/* The label takes taps too, since the switch is small. Screen readers get the switch alone. */}
      <Pressable
        aria-hidden
        tabIndex={-1}
        disabled={disabled}
        onPress={() => onChange(!isOn)}
        style={[row, { flex: 1 }]}
      >
        <Text variant="F400S16" lineHeight={20} flex={1}>
          {label}
        </Text>
      </Pressable>
      <Toggle aria-label={label} value={isOn} disabled={disabled} onValueChange={() => onChange(!isOn)} />
    </View>
  )
}
