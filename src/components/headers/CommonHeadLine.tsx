import type { ComponentType } from 'react'
import { Pressable, View } from 'react-native'
import { Images } from '@/constants/images'
import { ROUTES } from '@/constants/routes'
import { translate } from '@/i18n/translate'
import { CommonImage } from '@/components/images/CommonImage'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { IconButton } from '@/components/buttons/IconButton'
import { openScreen } from '@/components/routing/navigate'
import { Text } from '@/components/primitives/Text'

type CommonHeadLineProps = {
  headLineTitle?: string
  showProfileImage?: boolean
  profileImage?: string
  showButton?: boolean
  buttonText?: string
  buttonClickHandler?: () => void
  ExtraBtnIcon?: ComponentType<{ color?: string }>
}

/** The large headline of a page, with the user's picture or a text button beside it. */
export function CommonHeadLine(props: CommonHeadLineProps) {
  const { ExtraBtnIcon } = props
  const colors = useThemeColors()
  return (
    <View
      style={{
        flexDirection: 'row',
        flexWrap: 'wrap',
        alignItems: 'center',
        gap: 8,
        paddingHorizontal: 16,
        paddingVertical: 8,
      }}
    >
      <Text variant="F500S24" accessibilityRole="header" flexGrow={1} maxWidth="100%">
        {props.headLineTitle}
      </Text>
      {props.showProfileImage && (
        <IconButton label={translate('ViewProfile')} onPress={() => openScreen(ROUTES.ACCOUNT_PROFILE)}>
          <CommonImage
            source={props.profileImage || Images.User}
            style={{ width: 36, height: 36, borderRadius: 18, borderWidth: 1, borderColor: colors.black }}
          />
        </IconButton>
      )}
      {props.showButton && (
        <Pressable
          role="button"
          onPress={props.buttonClickHandler}
          style={{
            flexDirection: 'row',
            alignItems: 'center',
            gap: 8,
            minHeight: 44,
            paddingHorizontal: 16,
            borderRadius: 22,
            backgroundColor: colors.lockedDark,
          }}
        >
          <Text variant="F400S14" color="lockedWhite">
            {props.buttonText}
          </Text>
          {ExtraBtnIcon && <ExtraBtnIcon color={colors.lockedWhite} />}
        </Pressable>
      )}
    </View>
  )
}
