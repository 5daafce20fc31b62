import { IconButton, type IconButtonProps } from '@/components/buttons/IconButton'
import { useThemeColors } from '@/components/hooks/useThemeColors'

export const MORE_OPTIONS = 'More options'

/** A white button of the scanner. It is dimmed when the camera lacks what it controls. */
export function RoundButton({ isDimmed, ...props }: IconButtonProps & { isDimmed?: boolean }) {
  const colors = useThemeColors()
  return (
    <IconButton
      {...props}
      aria-disabled={isDimmed}
      style={{
        width: 48,
        height: 48,
        borderRadius: 24,
        opacity: isDimmed ? 0.5 : 1,
        backgroundColor: colors.lockedWhite,
        boxShadow: '0 1px 4px rgba(0, 0, 0, 0.3)',
      }}
    />
  )
}
