import { Pressable, View } from 'react-native'
import { useDebouncedCallback } from '@/components/hooks/useDebouncedCallback'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { showErrorMessage } from '@/components/notices/flashMessages'
import { Text, type TextVariant } from '@/components/primitives/Text'
import { translate } from '@/i18n/translate'
import { CopyToClipBoardIcon } from '@/icons'
import { copyToClipboard } from '@/utils/copyToClipboard'

const TOAST_TIME = 3000

type DatabaseIdProps = {
  id: number | null | undefined
  /** The letter of a master, an artist or a label; it is shown but not copied. */
  prefix?: 'm' | 'a' | 'l'
  /** Of the screen's `useToast`. */
  showToast: (message: string) => void
  headingVariant?: TextVariant
  hasIcon?: boolean
}

/** A record's id under its heading; a tap copies it. Nothing without an id. */
export function DatabaseId({
  id,
  prefix,
  showToast,
  headingVariant = 'F500S18',
  hasIcon = true,
}: DatabaseIdProps) {
  const colors = useThemeColors()
  const tellCopied = useDebouncedCallback(() => showToast(translate('Copied')), TOAST_TIME)
  if (!id) return null

  const shown = `${prefix ?? ''}${id}`
  const copy = async () => ((await copyToClipboard(String(id))) ? tellCopied() : showErrorMessage())
  return (
    <View style={{ alignItems: 'flex-start', gap: 8 }}>
      <Text role="heading" variant={headingVariant} color="textPrimary">
        {translate('vellomiId')}
      </Text>
      <Pressable
        role="button"
        aria-label={`Copy ${translate('vellomiId')} ${shown}`}
        onPress={() => void copy()}
        style={{
          flexDirection: 'row',
          alignItems: 'center',
          gap: 8,
          minHeight: 44,
          paddingHorizontal: 12,
          borderRadius: 4,
          backgroundColor: colors.backgroundBackground1,
        }}
      >
        <Text variant="F400S14" color="textPrimary">
          {shown}
        </Text>
        {hasIcon && <CopyToClipBoardIcon color={colors.textPrimary} />}
      </Pressable>
    </View>
  )
}
