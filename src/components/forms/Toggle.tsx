import { Switch, type SwitchProps } from 'react-native'
import { useThemeColors } from '@/components/hooks/useThemeColors'

/** An on/off switch in the app's colours. Use it in place of `Switch`. */
export function Toggle(props: SwitchProps & { 'aria-label': string }) {
  const colors = useThemeColors()
  // In browsers, the colour of the thumb while the switch is on has its own prop.
  const thumb = { thumbColor: colors.textPrimary, activeThumbColor: colors.textPrimary }
  return (
    <Switch
      // Phones ignore its `aria-label`.
      accessibilityLabel={props['aria-label']}
      trackColor={{ false: 'rgba(128, 128, 128, 0.4)', true: colors.successMain }}
      {...thumb}
      {...props}
    />
  )
}
