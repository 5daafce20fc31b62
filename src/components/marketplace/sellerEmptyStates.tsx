// What the three tabs of the selling hub show without rows.
import type { ReactNode } from 'react'
import { View } from 'react-native'
import { Button, compact, type ButtonProps } from '@/components/buttons/Button'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { Text } from '@/components/primitives/Text'
import { translate } from '@/i18n/translate'

export const NoMatch = () => (
  <Text variant="F400S16" lineHeight={22} textAlign="center" padding="l">
    {translate('CouldntMatchFilter')}
  </Text>
)

type NothingYetProps = { icon: ReactNode; title: string; description: string; button: ButtonProps }

export function NothingYet({ icon, title, description, button }: NothingYetProps) {
  const borderColor = useThemeColors().borderLight
  return (
    <View style={{ gap: 12, marginTop: 16, padding: 16, borderWidth: 1, borderRadius: 4, borderColor }}>
      <View style={{ flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8 }}>
        {icon}
        <Text variant="F700S16" accessibilityRole="header" flexShrink={1}>
          {title}
        </Text>
      </View>
      <Text variant="F400S14lh20" textAlign="center">
        {description}
      </Text>
      <Button borderRadius={4} {...compact} {...button} />
    </View>
  )
}
