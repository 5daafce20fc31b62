import type { ReactNode } from 'react'
import { Pressable } from 'react-native'
import { colors } from '@/theme/colors'
import { Text, type TextVariant } from '@/components/primitives/Text'

type CardButtonProps = {
  label?: string
  onPress?: () => void
  /** The colour of the notice it belongs to: the fill, or with `outlined` the border and the text. */
  color: string
  outlined?: boolean
  disabled?: boolean
  ground?: string
  variant?: TextVariant
  weight?: '600'
  icon?: ReactNode
}

/** A button of the notices, which look the same in both schemes. */
export function CardButton({
  label,
  onPress,
  color,
  outlined,
  disabled,
  ground = colors.white,
  variant,
  weight,
  icon,
}: CardButtonProps) {
  return (
    <Pressable
      role="button"
      aria-label={label}
      onPress={onPress}
      disabled={disabled}
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        justifyContent: 'center',
        gap: 8,
        opacity: disabled ? 0.5 : 1,
        minHeight: 44,
        paddingVertical: 10,
        paddingHorizontal: 16,
        borderRadius: 6,
        borderWidth: 1,
        borderColor: color,
        backgroundColor: outlined ? ground : color,
      }}
    >
      <Text
        variant={variant}
        fontSize={variant ? undefined : 16}
        fontWeight={weight}
        lineHeight={22}
        textAlign="center"
        flexShrink={1}
        style={{ color: outlined ? color : colors.white }}
      >
        {label}
      </Text>
      {icon}
    </Pressable>
  )
}
