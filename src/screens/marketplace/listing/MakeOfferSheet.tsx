import dayjs from 'dayjs'
import { useState, type RefObject } from 'react'
import { Pressable, View } from 'react-native'
import { Button } from '@/components/buttons/Button'
import { BusyFields } from '@/components/forms/BusyFields'
import { LabelledField } from '@/components/forms/LabelledField'
import { PriceInput } from '@/components/forms/PriceInput'
import { TextField } from '@/components/forms/TextField'
import { useFormDraft, useWhenAccepted } from '@/components/forms/useFormDraft'
import { useDeliberatePress } from '@/components/hooks/useDeliberatePress'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { showErrorMessage } from '@/components/notices/flashMessages'
import { Text } from '@/components/primitives/Text'
import { BottomSheetKeyboardAwareScrollView } from '@/components/sheets/BottomSheetKeyboardAwareScrollView'
import { Sheet, type SheetHandle } from '@/components/sheets/Sheet'
import { SheetTextInput } from '@/components/sheets/SheetTextInput'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { formDrafts } from '@/core/formDrafts'
import { logEvent } from '@/core/logEvent'
import { currentSession } from '@/core/sessionEnd'
import { translate } from '@/i18n/translate'
import { systemDialog } from '@/platform/systemDialog'
import { getOfferMade } from '@/state/actions/offers'
import { offerAPIHandler } from '@/state/api/offerRequests'
import { useAppDispatch } from '@/state/hooks'
import type { Listing } from '@/state/records'
import { showFailure } from '@/state/request'
import { readOffer } from './listingTexts'
import { OfferedCopy } from './OfferedCopy'

const OFFER_DAYS = 5

type Draft = { price: string; note: string }

/** Keyed by listing id. */
const offerDrafts = formDrafts<Draft, Pick<Draft, 'note'>>()
const EMPTY: Draft = { price: '', note: '' }

type MakeOfferSheetProps = {
  ref: RefObject<SheetHandle | null>
  listing: Listing
  /** The service has accepted the offer, also when an earlier visit to the page has made it. */
  onOffered: (note: string) => void
  /** The listing may have been sold or changed meanwhile. */
  onRefused: () => void
}

/** Proposes a lower price. It closes once the offer is made; one that could not be made keeps its texts. */
export function MakeOfferSheet({ ref, listing, onOffered, onRefused }: MakeOfferSheetProps) {
  const dispatch = useAppDispatch()
  const close = () => ref.current?.close()
  useWhenAccepted(offerDrafts, String(listing.id), ({ note }) => {
    close()
    onOffered(note)
  })

  const submit = async (offer_price: number, note: string) => {
    const session = currentSession()
    const sent = await offerAPIHandler({ id: listing.id, offer_price, note_to_seller: note })
    if (sent.end === 'unclear' || session !== currentSession()) return false
    if (sent.end === 'refused') {
      showFailure(sent.error)
      onRefused()
      return false
    }
    if (sent.reply && sent.reply.status !== 201) {
      showErrorMessage()
      return false
    }
    void dispatch(getOfferMade({ status: 'Pending', inBackground: true }))
    void logEvent(AnalyticsGeneralEventKey.LISTING_CLICK_MAKE_OFFER, { item_id: listing.id })
    return { note }
  }

  return (
    <Sheet ref={ref} title="Make an offer" isFull hasOwnScrolling staysOnDrag>
      <OfferForm listing={listing} onSubmit={submit} close={close} />
    </Sheet>
  )
}

type OfferFormProps = {
  listing: Listing
  /** Resolves with the note of an offer that was made, otherwise with false. */
  onSubmit: (price: number, note: string) => Promise<Pick<Draft, 'note'> | false>
  close: () => void
}

function OfferForm({ listing, onSubmit, close }: OfferFormProps) {
  const colors = useThemeColors()
  const { values, change, isSending, send, cancel } = useFormDraft(offerDrafts, String(listing.id), EMPTY)
  const submit = useDeliberatePress(() => {
    const offer = readOffer(values.price, listing.price?.value)
    if ('refusal' in offer) return systemDialog.alert(offer.refusal)
    send(() => onSubmit(offer.amount, values.note))
  }, listing.price)
  const [expiry] = useState(() => dayjs().add(OFFER_DAYS, 'day').format('MMM DD, YYYY'))
  return (
    <>
      <BottomSheetKeyboardAwareScrollView keyboardShouldPersistTaps="handled" bottomOffset={48}>
        <BusyFields isBusy={isSending} style={{ gap: 20, padding: 16 }}>
          <OfferedCopy listing={listing} />
          <LabelledField label="Offer price" note={listing.price?.currency && `(${listing.price.currency})`}>
            <PriceInput
              as={SheetTextInput}
              label="Offer price"
              value={values.price}
              onChangeText={(price) => change({ price })}
            />
            <Text variant="textSecondarySmall">{translate('MakeOfferDescription')}</Text>
          </LabelledField>
          <LabelledField label="Note for the seller" note="(optional)">
            <TextField
              as={SheetTextInput}
              label="Note for the seller"
              multiline
              value={values.note}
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
        </BusyFields>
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
          onPress={() => cancel(close)}
          style={{ minHeight: 44, paddingHorizontal: 8, justifyContent: 'center' }}
        >
          <Text variant="F500S16" textDecorationLine="underline">
            {translate('Cancel')}
          </Text>
        </Pressable>
        <Button label="Submit offer" loading={isSending} marginVertical="zero" onPress={submit} />
      </View>
    </>
  )
}
