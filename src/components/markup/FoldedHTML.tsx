import { useThemeColors } from '@/components/hooks/useThemeColors'
import { HTMLBlock } from '@/components/markup/HTMLBlock'
import type { TextVariant } from '@/components/primitives/Text'
import { CaretDownIcon, ShowLessIcon } from '@/icons'

const LINE = 22

/** The first lines of what a user has written, with "Read more" from that many lines on. */
export function FoldedHTML({ html, variant, lines }: { html: string; variant?: TextVariant; lines: number }) {
  const icon = { color: useThemeColors().textPrimary }
  return (
    <HTMLBlock
      html={html}
      variant={variant}
      lineHeight={LINE}
      fold={{
        height: lines * LINE - 1,
        more: { icon: <CaretDownIcon {...icon} /> },
        less: { icon: <ShowLessIcon {...icon} /> },
      }}
    />
  )
}
