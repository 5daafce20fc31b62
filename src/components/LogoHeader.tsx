import type { ReactElement } from 'react'
import { Pressable, View } from 'react-native'
import { Images } from '@/constants/images'
import { BackIcon, VellomiLogo } from '@/icons'
import { translate } from '@/i18n/translate'
import { useThemeColors } from './hooks/useThemeColors'
import { useFontScaleSize } from './hooks/useFontScale'
import { CommonImage } from './CommonImage'
import { HeaderIconButton } from './HeaderIconButton'
import { goBack } from './navigate'
import { Text } from './Text'

type LogoHeaderProps = {
  showLogo?: boolean
  titleText?: string
  backButtonSize?: number
  FirstIconLogo?: ReactElement
  SecondIconLogo?: ReactElement
  ThirdIconLogo?: ReactElement
  firstIconClick?: () => void
  secondIconClick?: () => void
  thirdIconClick?: () => void
  firstIconBadge?: number
  secondIconBadge?: number
  thirdIconBadge?: number
  firstIconLabel?: string
  secondIconLabel?: string
  thirdIconLabel?: string
  showProfile?: boolean
  userProfile?: string
  onProfileHandler?: () => void
}

/** The header of the landing screen: the logo or a back button, icon buttons with counts, and the user's picture. */
export function LogoHeader(props: LogoHeaderProps) {
  const colors = useThemeColors()
  const pictureSize = 24 * useFontScaleSize()

  const buttons = [
    ['first', props.FirstIconLogo, props.firstIconLabel, props.firstIconBadge, props.firstIconClick],
    ['second', props.SecondIconLogo, props.secondIconLabel, props.secondIconBadge, props.secondIconClick],
    ['third', props.ThirdIconLogo, props.thirdIconLabel, props.thirdIconBadge, props.thirdIconClick],
  ] as const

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
            <Pressable
              role="button"
              aria-label={translate('GoBack')}
              testID="header-back-button"
              nativeID="Header back button"
              onPress={goBack}
              style={{ minWidth: 44, minHeight: 44, alignItems: 'center', justifyContent: 'center' }}
            >
              <BackIcon
                color={colors.textPrimary}
                width={props.backButtonSize ?? 18}
                height={props.backButtonSize ?? 18}
              />
            </Pressable>
            <Text variant="F500S16" numberOfLines={1} flexShrink={1} accessibilityRole="header">
              {props.titleText}
            </Text>
          </>
        )}
      </View>
      {buttons.map(
        ([name, icon, label, badge, onPress]) =>
          icon && (
            <HeaderIconButton
              key={name}
              label={label}
              badge={badge}
              onPress={onPress}
              testID={`header-${name}-icon-button`}
              nativeID={`${name} icon button`}
            >
              {icon}
            </HeaderIconButton>
          ),
      )}
      {props.showProfile && (
        <HeaderIconButton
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
        </HeaderIconButton>
      )}
    </View>
  )
}
