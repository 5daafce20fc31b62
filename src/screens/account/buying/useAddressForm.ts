import { useRoute } from '@react-navigation/native'
import { useRef, useState } from 'react'
import { useFormDraft, useWhenAccepted } from '@/components/forms/useFormDraft'
import { useWhenChanged } from '@/components/hooks/useWhenChanged'
import { useSignedInName } from '@/components/hooks/useSignedInName'
import { useLoaded } from '@/components/loading/useLoaded'
import { openAuthPromotionModal } from '@/core/authPromotion'
import { formDrafts } from '@/core/formDrafts'
import { NotSent } from '@/core/NotSent'
import { pressedAt, READING_TIME } from '@/platform/doubleTap'
import { beforeAction } from '@/state/actionListeners'
import { getBuyerAddress, updateShippingAddress } from '@/state/actions/account'
import { getBuyerAddressFetchSuccess } from '@/state/actions/steps'
import { useAppDispatch, useAppSelector } from '@/state/hooks'
import type { BuyerAddress } from '@/state/records'
import { store } from '@/state/store'
import { hasValues } from '@/state/write'
import { joined } from '@/utils/joined'
import { recordOf } from '@/utils/record'

export const POSTAL_FIELDS = [
  'name',
  'address1',
  'address2',
  'city',
  'state',
  'postal_code',
  'country',
] as const
export const NOT_LOADED = 'Your saved address could not be loaded.'
const CONTACT_FIELDS = ['phone', 'paypal_email'] as const

export type AddressField = (typeof POSTAL_FIELDS | typeof CONTACT_FIELDS)[number]
export type AddressValues = Record<AddressField, string>
export type AddressErrors = Partial<AddressValues>
export type AddressForm = ReturnType<typeof useAddressForm>

/** Keyed by route name. */
const addressDrafts = formDrafts<AddressValues>()

// If a save got through though its reply was lost, the typed text must not come back over a later change. Any page may be
// the one that finds the address saved.
beforeAction(getBuyerAddressFetchSuccess.type, (stored: BuyerAddress) => {
  for (const page of addressDrafts.keys()) {
    const draft = addressDrafts.get(page)
    if (draft?.state === 'kept' && hasValues(valuesOf(stored), draft.changes)) addressDrafts.drop(page)
  }
})

type Options = {
  /** The fields that belong together: they are sent as they stand on the page, whether or not they were touched. */
  shown: readonly AddressField[]
  /** Nothing is sent while it finds a fault. */
  check: (values: AddressValues) => AddressErrors
  /** Sent on top of the fields. */
  also?: Partial<BuyerAddress>
  onRefused?: (errors: AddressErrors) => void
  /** The address was changed elsewhere, so nothing is sent before the user has seen it. */
  onChanged?: () => void
  onSaved?: () => void
}

/** A form over the buyer's address, which the service takes only as a whole. */
export function useAddressForm({ shown, check, also, onRefused, onChanged, onSaved }: Options) {
  const dispatch = useAppDispatch()
  const userName = useSignedInName()
  const slice = useAppSelector((state) => state.buyerAddress)
  const page = useRoute().name
  const held = slice.buyerAddressData
  const [typedOver] = useState(() => addressDrafts.get(page)?.record)
  const { record, isSending, send, ...form } = useFormDraft(addressDrafts, page, valuesOf(held), {
    isLoaded: !!held,
    // Contact details give way to newer ones, unless none had been loaded when they were typed.
    isWhole: shown.length > 0 || !Object.values(typedOver ?? {}).some(Boolean),
    belongsTo: { state: 'country' },
  })
  // The saved region belongs to the saved country. If the new one has no regions, the page would not even show it.
  const changes = form.changes.country ? { state: '', ...form.changes } : form.changes
  const values = { ...record, ...changes }
  useWhenAccepted(addressDrafts, page, () => onSaved?.())

  // An edited line only makes sense with the other lines as the buyer saw them, so their text is remembered.
  const textOf = (address: AddressValues) => joined(', ', ...shown.map((field) => address[field].trim()))
  const [seen, setSeen] = useState(() => textOf(typedOver ?? record))
  const toldAt = useRef(-Infinity)
  const isTouched = shown.some((field) => field in changes)
  if (!isTouched && seen !== textOf(record)) setSeen(textOf(record))
  const [faults, setFaults] = useState<AddressErrors>({})

  const { reload, isLoading } = useLoaded(
    userName ?? '',
    async () => userName && dispatch(getBuyerAddress({ userName })),
  )
  useWhenChanged(['visit', 'return'], reload)

  /** Shows the errors, and returns the first one. */
  const faultIn = (checked: AddressValues) => {
    const errors = check(checked)
    const fault = Object.values(errors).find(Boolean)
    setFaults(errors)
    if (fault) onRefused?.(errors)
    return fault
  }

  const save = () => {
    const readingTime = pressedAt() - toldAt.current
    if (held && faultIn(values)) return
    if (!userName) return openAuthPromotionModal()

    const addressOf = (shownValues: AddressValues) => ({
      ...recordOf(shown, (field) => shownValues[field]),
      ...changes,
      ...also,
    })
    /** Nothing is sent before the buyer has seen what was changed elsewhere. */
    const choose = (newest: BuyerAddress | undefined) => {
      if (newest) dispatch(getBuyerAddressFetchSuccess(newest))
      const known = store.getState().buyerAddress.buyerAddressData
      const stored = known ? valuesOf(known) : record
      const toSave = { ...stored, ...changes }
      const text = textOf(stored)
      const hasBeenRead = [seen, textOf(values)].includes(text) && readingTime > READING_TIME
      // `text` is empty if there is no address yet, or if the page shows no address fields: then there is nothing to read.
      if (text && !hasBeenRead) {
        setSeen(text)
        toldAt.current = performance.now()
        onChanged?.()
        throw new NotSent(
          `Your saved address has changed to ${text}. Please check it before you save your changes.`,
        )
      }
      const fault = faultIn(toSave)
      if (fault) throw new NotSent(fault)
      // The service may replace the whole address with what it is sent.
      if (!known && !shown.length) throw new NotSent(NOT_LOADED)
      return { ...known, ...addressOf(toSave) }
    }
    send(async () => {
      const change = { ...addressOf(values), userName }
      return Boolean(await dispatch(updateShippingAddress(change, undefined, choose)))
    })
  }

  const stillWrong = check(values)
  return {
    values,
    /** The error that the last save found, until the field is corrected. */
    errorOf: (field: AddressField) => faults[field] && stillWrong[field],
    change: form.change,
    cancel: form.cancel,
    discard: form.discard,
    save,
    isSaving: isSending,
    /** Also while the address loads, since what is typed then might not fit its other lines. */
    isLocked: isSending || (!held && isLoading),
    hasLoadFailed: Boolean(slice.buyerAddressError) && !slice.buyerAddressLoading,
    reload: () => void reload(),
  }
}

const valuesOf = (stored: BuyerAddress | null): AddressValues =>
  recordOf([...POSTAL_FIELDS, ...CONTACT_FIELDS], (field) => String(stored?.[field] || ''))
