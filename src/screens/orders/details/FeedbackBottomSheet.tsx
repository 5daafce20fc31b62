import { BottomSheetScrollView } from '@gorhom/bottom-sheet'
import { use, useState } from 'react'
import { Pressable, View } from 'react-native'
import { Button, compact } from '@/components/buttons/Button'
import { BusyContext, BusyFields } from '@/components/forms/BusyFields'
import { TextField } from '@/components/forms/TextField'
import { useFormDraft } from '@/components/forms/useFormDraft'
import { useDeliberatePress } from '@/components/hooks/useDeliberatePress'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { selectedProps } from '@/components/primitives/accessibilityProps'
import { Divider } from '@/components/primitives/Divider'
import { Text } from '@/components/primitives/Text'
import { SheetTextInput } from '@/components/sheets/SheetTextInput'
import { formDrafts } from '@/core/formDrafts'
import { translate } from '@/i18n/translate'
import type { FeedbackRating, Identifier } from '@/state/records'
import { disabledWhile, footerRow, Heading, TextButton } from '../parts'
import { RatingIcon, ratingKinds, useRatingLooks } from '../ratings/ratingKinds'
import type { Role } from '../ratings/RatingsHead'

type FeedbackDraft = { rating: FeedbackRating | ''; comment: string }

/** Keyed by sale id. */
export const feedbackDrafts = formDrafts<FeedbackDraft>()

const noEntries: FeedbackDraft = { rating: '', comment: '' }

type FeedbackBottomSheetProps = {
  saleId: Identifier | undefined
  /** Who is rated. */
  to: Role
  /** Also keeps what was never sent from one opening to the next. */
  keepsEntries?: boolean
  onClose: () => void
  /** Resolves to whether the service has accepted the feedback. */
  onSubmit: (rating: FeedbackRating, comment: string) => Promise<boolean>
}

/** The feedback form of both sides. It fills a `Sheet` that has its own scrolling. */
export function FeedbackBottomSheet({
  saleId,
  to,
  keepsEntries,
  onClose,
  onSubmit,
}: FeedbackBottomSheetProps) {
  const colors = useThemeColors()
  const { values, change, isSending, send, cancel } = useFormDraft(
    feedbackDrafts,
    String(saleId),
    noEntries,
    { isKept: keepsEntries },
  )
  const [wasFocused, setFocused] = useState(false)
  const { rating, comment } = values
  const submit = useDeliberatePress(() => rating && send(() => onSubmit(rating, comment)))

  return (
    <>
      <BottomSheetScrollView keyboardShouldPersistTaps="handled" style={{ flex: 1 }}>
        <BusyFields isBusy={isSending} style={{ gap: 16, padding: 16 }}>
          <Heading>{translate('HowSatisfied').replace('Seller', to)}</Heading>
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
          <Text variant="F400S14lh20">{translate('feedbackString').replace('Seller', to)}</Text>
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
        </BusyFields>
      </BottomSheetScrollView>
      <Divider />
      <View style={[footerRow, { paddingHorizontal: 16, paddingVertical: 12 }]}>
        <TextButton label={translate('Cancel')} onPress={() => cancel(onClose)} />
        <Button
          {...compact}
          {...disabledWhile(!rating || !comment || isSending)}
          minWidth={160}
          minHeight={46}
          label={translate('SendFeedback')}
          loading={isSending}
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
  const isBusy = use(BusyContext)
  return (
    <Pressable
      role="button"
      {...selectedProps(isChosen)}
      disabled={isBusy}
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
