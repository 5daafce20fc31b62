import type { ComponentType, ReactNode } from 'react'
import { View, type StyleProp, type ViewStyle } from 'react-native'
import { BackIcon } from '@/icons'
import { translate } from '@/i18n/translate'
import { headerIcons, type HeaderIcons } from './headerIcons'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { IconButton } from '@/components/buttons/IconButton'
import { PINNED_TEXT_GROWTH } from '@/constants/layout'
import { goBack } from '@/components/routing/navigate'
import { Text } from '@/components/primitives/Text'

export type CommonHeaderProps = HeaderIcons<ComponentType<{ color?: string }>> & {
  /** Replaces going back. */
  onPressBack?: () => void
  /** Leaves the button's place empty, so that the title stays where it is. */
  hideBackButton?: boolean
  /** Also the colour of the three icons. */
  backIconColor?: string
  titleText?: string
  titleCentered?: boolean
  children?: ReactNode
  wrapperStyle?: StyleProp<ViewStyle>
  mainWrapperStyle?: StyleProp<ViewStyle>
}

const BUTTON = 44

/** The header of feature screens: back, a title and up to three icon buttons with counts. */
export function CommonHeader(props: CommonHeaderProps) {
  const { titleText, titleCentered, children, hideBackButton, onPressBack = goBack } = props
  const colors = useThemeColors()
  const iconColor = props.backIconColor ?? colors.lightIconPrimary
  const icons = headerIcons(props).filter(({ icon }) => icon)
  // A centred title needs as much room before it as the icons take after it.
  const atStart = BUTTON * (icons.length - 1)

  return (
    <View style={[{ backgroundColor: colors.backgroundBackground1 }, props.wrapperStyle]}>
      <View style={[{ flexDirection: 'row', alignItems: 'center', minHeight: 44 }, props.mainWrapperStyle]}>
        <View style={{ flex: 1, minWidth: 0, flexDirection: 'row', alignItems: 'center' }}>
          {hideBackButton ? (
            <View style={{ width: BUTTON, height: BUTTON }} />
          ) : (
            <IconButton
              label={translate('GoBack')}
              testID="header-back-btn"
              hitSlop={8}
              onPress={onPressBack}
            >
              <BackIcon color={iconColor} />
            </IconButton>
          )}
          {children}
          {titleText ? (
            <Text
              accessibilityRole="header"
              numberOfLines={2}
              maxFontSizeMultiplier={PINNED_TEXT_GROWTH}
              variant={titleCentered ? 'F700S24' : 'F500S16'}
              style={{
                flex: 1,
                minWidth: 0,
                ...(titleCentered
                  ? {
                      textAlign: 'center',
                      marginStart: Math.max(0, atStart),
                      marginEnd: Math.max(0, -atStart),
                    }
                  : { marginStart: 5 }),
              }}
            >
              {titleText}
            </Text>
          ) : null}
        </View>
        {icons.map(
          ({ name, icon: Icon, button }) =>
            Icon && (
              <IconButton key={name} {...button}>
                <Icon color={iconColor} />
              </IconButton>
            ),
        )}
      </View>
    </View>
  )
}
