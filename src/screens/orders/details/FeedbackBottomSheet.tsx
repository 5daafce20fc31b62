import { BottomSheetScrollView } from '@gorhom/bottom-sheet'
import { useState } from 'react'
import { Pressable, View } from 'react-native'
import { Button, compact } from '@/components/buttons/Button'
import { TextField } from '@/components/forms/TextField'
import { useDraft } from '@/components/forms/useDraft'
import { useFinalPress } from '@/components/hooks/useFinalPress'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { selectedProps } from '@/components/primitives/accessibilityProps'
import { Rule } from '@/components/primitives/Rule'
import { Text } from '@/components/primitives/Text'
import { SheetTextInput } from '@/components/sheets/SheetTextInput'
import { userMap } from '@/core/userMap'
import { translate } from '@/i18n/translate'
import type { FeedbackRating, Identifier } from '@/state/records'
import { disabledWhile, footerRow, Heading, TextButton } from '../parts'
import { RatingIcon, ratingKinds, useRatingLooks } from '../ratings/ratingKinds'

type FeedbackDraft = { rating: FeedbackRating | ''; comment: string }

/** Feedback that the service has not taken yet, by sale. */
export const unsentFeedback = userMap<Identifier | undefined, FeedbackDraft>()

const noEntries: FeedbackDraft = { rating: '', comment: '' }

type FeedbackBottomSheetProps = {
  saleId: Identifier | undefined
  /** Also keeps what was never sent from one opening to the next. */
  keepsEntries?: boolean
  loading?: boolean
  onClose: () => void
  onSubmit: (rating: FeedbackRating, comment: string) => void
}

/** The feedback form of both sides. It fills a `Sheet` that has its own scrolling. */
export function FeedbackBottomSheet({
  saleId,
  keepsEntries,
  loading = false,
  onClose,
  onSubmit,
}: FeedbackBottomSheetProps) {
  const colors = useThemeColors()
  const [draft, change] = useDraft(unsentFeedback, saleId, noEntries, keepsEntries)
  const [wasFocused, setFocused] = useState(false)
  const { rating, comment } = draft
  const submit = useFinalPress(() => {
    if (!rating) return
    unsentFeedback.set(saleId, draft)
    onSubmit(rating, comment)
  })

  return (
    <>
      <BottomSheetScrollView keyboardShouldPersistTaps="handled" style={{ flex: 1 }}>
        <View style={{ gap: 16, padding: 16 }}>
          <Heading>{translate('HowSatisfied')}</Heading>
          <View style={{ flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-evenly', gap: 8 }}>
            {ratingKinds.map((kind) => (
              <Choice
                key={kind}
                kind={kind}
                isChosen={kind === rating}
                onPress={() => change({ rating: kind })}
              />
            ))}
          </View>
          <Text variant="F400S14lh20">{translate('feedbackString')}</Text>
          <TextField
            as={SheetTextInput}
            multiline
            label="Comment"
            maxLength={250}
            value={comment}
            onChangeText={(text) => change({ comment: text })}
            onFocus={() => setFocused(true)}
            style={{
              height: 150,
              borderWidth: 2,
              borderColor: wasFocused ? colors.textSecondary : colors.borderMedium,
            }}
          />
        </View>
      </BottomSheetScrollView>
      <Rule />
      <View style={[footerRow, { paddingHorizontal: 16, paddingVertical: 12 }]}>
        <TextButton label={translate('Cancel')} onPress={onClose} />
        <Button
          {...compact}
          {...disabledWhile(!rating || !comment || loading)}
          minWidth={160}
          minHeight={46}
          label={translate('SendFeedback')}
          loading={loading}
          onPress={submit}
        />
      </View>
    </>
  )
}

function Choice({
  kind,
  isChosen,
  onPress,
}: {
  kind: FeedbackRating
  isChosen: boolean
  onPress: () => void
}) {
  const colors = useThemeColors()
  const { word, ink, ground, plainInk } = useRatingLooks()[kind]
  return (
    <Pressable
      role="button"
      {...selectedProps(isChosen)}
      onPress={onPress}
      style={{
        flexDirection: 'row',
        flexGrow: 1,
        alignItems: 'center',
        justifyContent: 'center',
        gap: 6,
        minHeight: 48,
        paddingHorizontal: 8,
        borderRadius: 24,
        borderWidth: 2,
        borderColor: isChosen ? ink : colors.borderLight,
        backgroundColor: isChosen ? ground : undefined,
      }}
    >
      <RatingIcon kind={kind} isFilled={isChosen} />
      <Text variant="F500S14" style={{ color: isChosen ? ink : plainInk }}>
        {word}
      </Text>
    </Pressable>
  )
}
