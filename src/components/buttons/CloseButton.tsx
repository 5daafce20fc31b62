import { CloseIcon } from '@/icons'
import { translate } from '@/i18n/translate'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { IconButton, type IconButtonProps } from './IconButton'

type CloseButtonProps = Pick<IconButtonProps, 'onPress' | 'style' | 'testID'> & {
  color?: string
  size?: number
}

/** The cross that closes a sheet or a notice. */
export function CloseButton({ color, size, ...props }: CloseButtonProps) {
  const colors = useThemeColors()
  return (
    <IconButton label={translate('Close')} {...props}>
      <CloseIcon width={size} color={color ?? colors.textPrimary} />
    </IconButton>
  )
}
