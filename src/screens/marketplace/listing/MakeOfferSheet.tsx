import dayjs from 'dayjs'
import { useState, type RefObject } from 'react'
import { Keyboard, Pressable, View } from 'react-native'
import { Button } from '@/components/buttons/Button'
import { LabelledField } from '@/components/forms/LabelledField'
import { PriceInput } from '@/components/forms/PriceInput'
import { TextField } from '@/components/forms/TextField'
import { useDraft } from '@/components/forms/useDraft'
import { useFinalPress } from '@/components/hooks/useFinalPress'
import { useOneAtATime } from '@/components/hooks/useOneAtATime'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { showErrorMessage } from '@/components/notices/flashMessages'
import { Text } from '@/components/primitives/Text'
import { BottomSheetKeyboardAwareScrollView } from '@/components/sheets/BottomSheetKeyboardAwareScrollView'
import { Sheet, type SheetHandle } from '@/components/sheets/Sheet'
import { SheetTextInput } from '@/components/sheets/SheetTextInput'
import { currentSession } from '@/core/sessionEnd'
import { currentOwner } from '@/core/userData'
import { userMap } from '@/core/userMap'
import { translate } from '@/i18n/translate'
import { systemDialog } from '@/platform/systemDialog'
import { offerAPIHandler } from '@/state/api/offerRequests'
import type { Listing } from '@/state/records'
import { showFailure } from '@/state/request'
import { readOffer } from './listingTexts'
import { OfferedCopy } from './OfferedCopy'

const OFFER_DAYS = 5

type Draft = { price: string; note: string }

/** Offers that could not be made, by listing. */
const unsentOffers = userMap<number, Draft>()

type MakeOfferSheetProps = {
  ref: RefObject<SheetHandle | null>
  listing: Listing
  /** The service has taken the offer. */
  onOffered: (note: string) => void
  /** The listing may have been sold or changed meanwhile. */
  onRefused: () => void
}

/** Proposes a lower price. It closes once the offer is made; one that could not be made keeps its texts. */
export function MakeOfferSheet({ ref, listing, onOffered, onRefused }: MakeOfferSheetProps) {
  const close = () => ref.current?.close()

  const [submit, isSubmitting] = useOneAtATime(async (draft: Draft) => {
    const { price, note } = draft
    const offer = readOffer(price, listing.price?.value)
    if ('refusal' in offer) return systemDialog.alert(offer.refusal)
    Keyboard.dismiss()
    const session = currentSession()
    const owner = currentOwner()
    const sent = await offerAPIHandler({
      id: listing.id,
      offer_price: offer.amount,
      note_to_seller: note,
    })
    const isMade = sent.end === 'done' && (!sent.reply || sent.reply.status === 201)
    // Not before the answer: a form that is opened meanwhile would invite to make the same offer again.
    if (isMade) unsentOffers.delete(listing.id)
    else if (owner === currentOwner()) unsentOffers.set(listing.id, draft)
    if (sent.end === 'unclear' || session !== currentSession()) return
    if (sent.end === 'refused') {
      showFailure(sent.error)
      return onRefused()
    }
    if (!isMade) return showErrorMessage()
    close()
    onOffered(note)
  })

  return (
    <Sheet ref={ref} title="Make an offer" isFull hasOwnScrolling staysOnDrag>
      <OfferForm listing={listing} isSubmitting={isSubmitting} onSubmit={submit} onCancel={close} />
    </Sheet>
  )
}

type OfferFormProps = {
  listing: Listing
  isSubmitting: boolean
  onSubmit: (draft: Draft) => void
  onCancel: () => void
}

function OfferForm({ listing, isSubmitting, onSubmit, onCancel }: OfferFormProps) {
  const colors = useThemeColors()
  const [draft, change] = useDraft(unsentOffers, listing.id, { price: '', note: '' })
  const submit = useFinalPress(() => onSubmit(draft), listing.price)
  const [expiry] = useState(() => dayjs().add(OFFER_DAYS, 'day').format('MMM DD, YYYY'))
  return (
    <>
      <BottomSheetKeyboardAwareScrollView keyboardShouldPersistTaps="handled" bottomOffset={48}>
        <View style={{ gap: 20, padding: 16 }}>
          <OfferedCopy listing={listing} />
          <LabelledField label="Offer price" note={listing.price?.currency && `(${listing.price.currency})`}>
            <PriceInput
              as={SheetTextInput}
              label="Offer price"
              value={draft.price}
              onChangeText={(price) => change({ price })}
            />
            <Text variant="textSecondarySmall">{translate('MakeOfferDescription')}</Text>
          </LabelledField>
          <LabelledField label="Note for the seller" note="(optional)">
            <TextField
              as={SheetTextInput}
              label="Note for the seller"
              multiline
              value={draft.note}
              onChangeText={(note) => change({ note })}
            />
          </LabelledField>
          <LabelledField label={translate('Expires')}>
            <Text variant="F400P14lh20">{expiry}</Text>
          </LabelledField>
          <LabelledField label="Terms">
            <Text variant="F400P14lh20">{translate('SubmittingOffer')}</Text>
            {(['MakeOfferTerms1', 'MakeOfferTerms2'] as const).map((term) => (
              <View key={term} style={{ flexDirection: 'row', gap: 8 }}>
                <Text variant="F400P14lh20">•</Text>
                <Text variant="F400P14lh20" flex={1}>
                  {translate(term)}
                </Text>
              </View>
            ))}
          </LabelledField>
        </View>
      </BottomSheetKeyboardAwareScrollView>
      <View
        style={{
          flexDirection: 'row',
          flexWrap: 'wrap',
          alignItems: 'center',
          justifyContent: 'space-between',
          padding: 12,
          borderTopWidth: 1,
          borderColor: colors.borderLight,
        }}
      >
        <Pressable
          role="button"
          onPress={onCancel}
          style={{ minHeight: 44, paddingHorizontal: 8, justifyContent: 'center' }}
        >
          <Text variant="F500S16" textDecorationLine="underline">
            {translate('Cancel')}
          </Text>
        </Pressable>
        <Button label="Submit offer" loading={isSubmitting} marginVertical="zero" onPress={submit} />
      </View>
    </>
  )
}
