import type { ReactNode, Ref } from 'react'
import { Pressable, ScrollView, View, type StyleProp, type ViewStyle } from 'react-native'
import { CloseButton } from '@/components/buttons/CloseButton'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { Divider } from '@/components/primitives/Divider'
import { Text } from '@/components/primitives/Text'

export type MenuAction = {
  title: string
  onPress: () => void
  /** Filled in place of outlined. */
  primary?: boolean
  leftIcon?: ReactNode
  rightIcon?: ReactNode
}

type MenuBottomsheetProps = {
  actions: readonly MenuAction[]
  onClose?: () => void
  style?: StyleProp<ViewStyle>
  ref?: Ref<View>
}

/** The content of an action sheet. It does not close the sheet around it. */
export function MenuBottomsheet({ actions, onClose, style, ref }: MenuBottomsheetProps) {
  const colors = useThemeColors()
  return (
    <View
      ref={ref}
      style={[
        { borderTopStartRadius: 12, borderTopEndRadius: 12, backgroundColor: colors.backgroundDefault },
        style,
      ]}
    >
      <CloseButton onPress={onClose} style={{ alignSelf: 'flex-start' }} />
      <Divider />
      <ScrollView
        style={{ flexGrow: 0 }}
        contentContainerStyle={{ padding: 16 }}
        showsVerticalScrollIndicator={false}
      >
        {actions.map(({ title, onPress, primary, leftIcon, rightIcon }) => (
          <Pressable
            key={title}
            role="button"
            aria-label={title}
            onPress={onPress}
            style={{
              flexDirection: 'row',
              alignItems: 'center',
              justifyContent: 'center',
              gap: 8,
              minHeight: 48,
              marginVertical: 6,
              paddingHorizontal: 16,
              paddingVertical: 8,
              borderRadius: 24,
              borderWidth: primary ? 0 : 1,
              borderColor: colors.textPrimary,
              backgroundColor: primary ? colors.textPrimary : colors.backgroundDefault,
            }}
          >
            {leftIcon}
            <Text
              variant="F400S16"
              color={primary ? 'white' : 'textPrimary'}
              flexShrink={1}
              textAlign="center"
            >
              {title}
            </Text>
            {rightIcon}
          </Pressable>
        ))}
      </ScrollView>
    </View>
  )
}
