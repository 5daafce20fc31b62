import type { ComponentProps } from 'react'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { HTMLBlock } from '@/components/markup/HTMLBlock'

/** A profile or a piece of it, with its links on a grey background. */
export function ProfileText(props: ComponentProps<typeof HTMLBlock>) {
  const colors = useThemeColors()
  return (
    <HTMLBlock
      variant="F400S16"
      lineHeight={20}
      linkStyle={{ color: colors.textPrimary, backgroundColor: colors.borderLight }}
      {...props}
    />
  )
}
