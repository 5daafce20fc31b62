import type { ComponentType, ReactNode } from 'react'
import { Pressable, View, type StyleProp, type ViewStyle } from 'react-native'
import { BackIcon } from '@/icons'
import { translate } from '@/i18n/translate'
import { useTheme } from '@/theme/ThemeProvider'
import { HeaderIconButton } from './HeaderIconButton'
import { goBack } from './navigate'
import { Text } from './Text'

type HeaderIcon = ComponentType<{ color?: string }>

export type CommonHeaderProps = {
  FirstIconLogo?: HeaderIcon
  SecondIconLogo?: HeaderIcon
  ThirdIconLogo?: HeaderIcon
  firstIconClick?: () => void
  secondIconClick?: () => void
  thirdIconClick?: () => void
  firstIconBadge?: number
  secondIconBadge?: number
  thirdIconBadge?: number
  firstIconLabel?: string
  secondIconLabel?: string
  thirdIconLabel?: string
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

const backButtonSize = { minWidth: 44, height: 44, alignItems: 'center', justifyContent: 'center' } as const

/** The header of feature screens: back, a title and up to three icon buttons with counts. */
export function CommonHeader(props: CommonHeaderProps) {
  const { titleText, titleCentered, children, hideBackButton, onPressBack = goBack } = props
  const { colors, isDark } = useTheme()
  const iconColor = props.backIconColor ?? colors.lightIconPrimary

  const buttons = [
    [props.FirstIconLogo, props.firstIconLabel, props.firstIconBadge, props.firstIconClick],
    [props.SecondIconLogo, props.secondIconLabel, props.secondIconBadge, props.secondIconClick],
    [props.ThirdIconLogo, props.thirdIconLabel, props.thirdIconBadge, props.thirdIconClick],
  ] as const

  return (
    <View style={[{ backgroundColor: colors.backgroundBackground1 }, props.wrapperStyle]}>
      <View style={[{ flexDirection: 'row', alignItems: 'center', minHeight: 44 }, props.mainWrapperStyle]}>
        <View style={{ flex: 1, flexDirection: 'row', alignItems: 'center' }}>
          {hideBackButton ? (
            <View style={backButtonSize} />
          ) : (
            <Pressable
              role="button"
              aria-label={translate('GoBack')}
              testID="header-back-btn"
              hitSlop={8}
              onPress={onPressBack}
              style={backButtonSize}
            >
              <BackIcon color={iconColor} />
            </Pressable>
          )}
          {children}
          {titleText ? (
            <Text
              accessibilityRole="header"
              numberOfLines={2}
              variant={titleCentered ? 'F700S24' : 'F500S16'}
              color={isDark ? 'textPrimary' : undefined}
              style={{
                flex: 1,
                ...(titleCentered ? { textAlign: 'center', marginStart: 78 } : { marginStart: 5 }),
              }}
            >
              {titleText}
            </Text>
          ) : null}
        </View>
        {buttons.map(
          ([Icon, label, badge, onPress], index) =>
            Icon && (
              <HeaderIconButton key={index} label={label} badge={badge} onPress={onPress}>
                <Icon color={iconColor} />
              </HeaderIconButton>
            ),
        )}
      </View>
    </View>
  )
}
