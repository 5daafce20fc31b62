import type { ReactElement } from 'react'
import { View } from 'react-native'
import { Images } from '@/constants/images'
import { BackIcon, VellomiLogo } from '@/icons'
import { translate } from '@/i18n/translate'
import { CommonImage } from '@/components/images/CommonImage'
import { headerIcons, type HeaderIcons } from './headerIcons'
import { useFontScaleSize } from '@/components/hooks/useFontScale'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { IconButton } from '@/components/buttons/IconButton'
import { goBack } from '@/components/routing/navigate'
import { Text } from '@/components/primitives/Text'

type LogoHeaderProps = HeaderIcons<ReactElement> & {
  showLogo?: boolean
  titleText?: string
  backButtonSize?: number
  showProfile?: boolean
  userProfile?: string
  onProfileHandler?: () => void
}

/** The header of the landing screen: the logo or a back button, icon buttons with counts, and the user's picture. */
export function LogoHeader(props: LogoHeaderProps) {
  const colors = useThemeColors()
  const pictureSize = 24 * useFontScaleSize()

  return (
    <View
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        minHeight: 52,
        paddingHorizontal: 8,
        backgroundColor: colors.backgroundBackground1,
      }}
    >
      <View style={{ flex: 1, flexDirection: 'row', alignItems: 'center' }}>
        {props.showLogo ? (
          <View accessible role="img" aria-label="Vellomi" style={{ marginStart: 8 }}>
            <VellomiLogo width={88} height={32} color={colors.textPrimary} />
          </View>
        ) : (
          <>
            <IconButton
              label={translate('GoBack')}
              testID="header-back-button"
              nativeID="Header back button"
              onPress={goBack}
            >
              <BackIcon
                color={colors.textPrimary}
                width={props.backButtonSize ?? 18}
                height={props.backButtonSize ?? 18}
              />
            </IconButton>
            <Text variant="F500S16" numberOfLines={1} flexShrink={1} accessibilityRole="header">
              {props.titleText}
            </Text>
          </>
        )}
      </View>
      {headerIcons(props).map(
        ({ name, icon, button }) =>
          icon && (
            <IconButton
              key={name}
              {...button}
              testID={`header-${name}-icon-button`}
              nativeID={`${name} icon button`}
            >
              {icon}
            </IconButton>
          ),
      )}
      {props.showProfile && (
        <IconButton
          label={translate('ViewProfile')}
          onPress={props.onProfileHandler}
          testID="header-profile-button"
          nativeID="profile button"
        >
          <CommonImage
            source={props.userProfile || Images.User}
            resizeMode="cover"
            style={{
              width: pictureSize,
              height: pictureSize,
              borderRadius: pictureSize / 2,
              borderWidth: 1,
              borderColor: colors.borderLight,
            }}
          />
        </IconButton>
      )}
    </View>
  )
}
