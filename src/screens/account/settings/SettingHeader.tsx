import type { Ref } from 'react'
import { View, type Text as PlatformText } from 'react-native'
import { IconButton } from '@/components/buttons/IconButton'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { Text } from '@/components/primitives/Text'
import { goBack } from '@/components/routing/navigate'
import { translate } from '@/i18n/translate'
import { BackIcon } from '@/icons'

type SettingHeaderProps = {
  title: string
  /** A second, grey part of the title, which screen readers skip. */
  header?: string
  headerRef?: Ref<PlatformText>
}

/** The top of a settings page: the back button above the title. */
export function SettingHeader({ title, header, headerRef }: SettingHeaderProps) {
  const colors = useThemeColors()
  return (
    <View
      style={{
        borderBottomWidth: 1,
        borderColor: colors.borderLight,
        backgroundColor: colors.backgroundBackground1,
      }}
    >
      <IconButton label={translate('GoBack')} onPress={goBack} style={{ alignSelf: 'flex-start' }}>
        <BackIcon color={colors.lightIconPrimary} />
      </IconButton>
      <Text
        ref={headerRef}
        variant="F500S18"
        accessibilityRole="header"
        aria-label={title}
        paddingHorizontal="m"
        paddingBottom="m"
      >
        {title}
        {header && (
          <Text variant="F400S18" color="gray6C6B68">
            {header}
          </Text>
        )}
      </Text>
    </View>
  )
}
