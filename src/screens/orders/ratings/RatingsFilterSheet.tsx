import type { RefObject } from 'react'
import { Pressable, View } from 'react-native'
import { Button, compact } from '@/components/buttons/Button'
import { CustomCheckBox } from '@/components/forms/CustomCheckBox'
import { Text } from '@/components/primitives/Text'
import { Sheet, type SheetHandle } from '@/components/sheets/Sheet'
import { translate } from '@/i18n/translate'
import type { FeedbackCount, FeedbackRating } from '@/state/records'
import { useTheme } from '@/theme/ThemeProvider'
import { formatCount } from '@/utils/formatCount'
import { footerRow, Heading, TextButton } from '../parts'
import { ratingKinds, useRatingLooks } from './ratingKinds'

type RatingsFilterSheetProps = {
  ref: RefObject<SheetHandle | null>
  /** Of the list without a filter. */
  counts: FeedbackCount | undefined
  ticked: FeedbackRating | ''
  onTick: (kind: FeedbackRating | '') => void
  onApply: () => void
  onClear: () => void
}

/** Narrows the ratings to one kind, and shows how they are spread over the three. */
export function RatingsFilterSheet({
  ref,
  counts,
  ticked,
  onTick,
  onApply,
  onClear,
}: RatingsFilterSheetProps) {
  const { colors, isDark } = useTheme()
  const looks = useRatingLooks()
  const sum = ratingKinds.reduce((total, kind) => total + (counts?.[kind] ?? 0), 0)

  return (
    <Sheet
      ref={ref}
      title={translate('Filters')}
      footer={
        <View style={footerRow}>
          <TextButton
            label={translate('ClearAll')}
            color={isDark ? 'B2DDFF' : 'secondary'}
            onPress={onClear}
          />
          <Button {...compact} minWidth={160} label={`Apply ${ticked ? '1 ' : ''}filter`} onPress={onApply} />
        </View>
      }
    >
      <View style={{ gap: 8, padding: 16, paddingBottom: 32 }}>
        <Heading>{translate('FeedbackType')}</Heading>
        {ratingKinds.map((kind) => (
          <Pressable
            key={kind}
            role="checkbox"
            aria-checked={kind === ticked}
            onPress={() => onTick(kind === ticked ? '' : kind)}
            style={{ flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 44 }}
          >
            <CustomCheckBox selected={kind === ticked} />
            <Text variant="F400S16" style={{ minWidth: 72 }}>
              {looks[kind].word}
            </Text>
            <View style={{ flex: 1, alignItems: 'flex-end' }}>
              <View
                style={{
                  width: `${sum ? ((counts?.[kind] ?? 0) * 100) / sum : 0}%`,
                  minWidth: 30,
                  minHeight: 20,
                  alignItems: 'flex-end',
                  justifyContent: 'center',
                  paddingHorizontal: 4,
                  borderRadius: 2,
                  backgroundColor: colors.backgroundBackground2,
                }}
              >
                <Text variant="F400S12" color={isDark ? 'gray6C6B68' : 'textSecondary'} flexShrink={0}>
                  {counts && formatCount(counts[kind] ?? 0)}
                </Text>
              </View>
            </View>
          </Pressable>
        ))}
      </View>
    </Sheet>
  )
}
