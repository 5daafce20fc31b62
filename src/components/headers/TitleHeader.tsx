import type { Ref } from 'react'
import { Pressable, Text, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native'
import { translate } from '@/i18n/translate'
import { ArrowLeftIcon } from '@/icons'
import { colors } from '@/theme/colors'
import { goBack } from '@/components/routing/navigate'

type TitleHeaderProps = {
  title?: string
  titleStyle?: StyleProp<TextStyle>
  wrapperStyle?: StyleProp<ViewStyle>
  /** Keeps the arrow's place empty. */
  hideBackArrow?: boolean
  /** Replaces going back. */
  onBackPress?: () => void
  /** The title, for moving the screen reader to it. */
  headerRef?: Ref<Text>
}

const arrowSize = { width: 24, height: 24 }

/** The dark header bar: a back arrow and a title. */
export function TitleHeader({
  title,
  titleStyle,
  wrapperStyle,
  hideBackArrow,
  onBackPress = goBack,
  headerRef,
}: TitleHeaderProps) {
  return (
    <View
      style={[
        {
          flexDirection: 'row',
          alignItems: 'center',
          paddingVertical: 16,
          paddingStart: 8,
          backgroundColor: colors.grey1,
        },
        wrapperStyle,
      ]}
    >
      {hideBackArrow ? (
        <View style={arrowSize} />
      ) : (
        <Pressable
          role="button"
          aria-label={translate('GoBack')}
          hitSlop={{ left: 8, right: 12, top: 10, bottom: 10 }}
          onPress={onBackPress}
          style={arrowSize}
        >
          <ArrowLeftIcon color={colors.white} />
        </Pressable>
      )}
      <Text
        ref={headerRef}
        accessibilityRole="header"
        aria-label={title && `${title} Heading`}
        accessibilityHint="Header"
        numberOfLines={2}
        style={[
          { flex: 1, marginStart: 16, fontSize: 18, fontWeight: '400', color: colors.white },
          titleStyle,
        ]}
      >
        {title}
      </Text>
    </View>
  )
}
