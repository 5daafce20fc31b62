import { useEffect, useState } from 'react'
import { useOneAtATime } from '@/components/hooks/useOneAtATime'
import { useSignedInName } from '@/components/hooks/useSignedInName'
import { openAuthPromotionModal } from '@/core/authPromotion'
import { buyerAddressPath, getBuyerAddress, updateShippingAddress } from '@/state/actions/account'
import { useAppDispatch, useAppSelector } from '@/state/hooks'
import type { BuyerAddress } from '@/state/records'
import { pendingWrite } from '@/state/request'
import { store } from '@/state/store'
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
const CONTACT_FIELDS = ['phone', 'paypal_email'] as const

export type AddressField = (typeof POSTAL_FIELDS | typeof CONTACT_FIELDS)[number]
export type AddressValues = Record<AddressField, string>
export type AddressErrors = Partial<AddressValues>
export type AddressForm = ReturnType<typeof useAddressForm>

type Options = {
  /** The fields that are sent as they stand on the page, whether or not they were touched. */
  shown: readonly AddressField[]
  /** Nothing is sent while it finds a fault. */
  check: (values: AddressValues) => AddressErrors
  /** Sent on top of the fields. */
  also?: Partial<BuyerAddress>
  onRefused?: (errors: AddressErrors) => void
  onSaved?: () => void
}

/** A form over the buyer's address. A field shows the stored value until it is touched, however late that arrives. */
export function useAddressForm({ shown, check, also, onRefused, onSaved }: Options) {
  const dispatch = useAppDispatch()
  const userName = useSignedInName()
  const slice = useAppSelector((state) => state.buyerAddress)
  const [typed, setTyped] = useState<Partial<AddressValues>>({})
  const [faults, setFaults] = useState<AddressErrors>({})

  useEffect(() => {
    const { buyerAddressData, buyerAddressLoading } = store.getState().buyerAddress
    if (userName && !buyerAddressData && !buyerAddressLoading) void dispatch(getBuyerAddress({ userName }))
  }, [dispatch, userName])

  const reload = async () => {
    if (userName) await dispatch(getBuyerAddress({ userName }))
  }

  const [save, isSaving] = useOneAtATime(async () => {
    // The other form may still be saving, and what it changes must not be undone.
    await pendingWrite(buyerAddressPath(userName ?? ''))
    const { buyerAddressData: stored, buyerAddressError } = await settledAddress()
    const values = valuesOf(stored, typed)
    const errors = check(values)
    setFaults(errors)
    if (Object.keys(errors).length) return onRefused?.(errors)
    if (!userName) return openAuthPromotionModal()
    // After a failed load the held record may be older than the service's.
    const unseen = buyerAddressError ? {} : stored
    const change = { ...unseen, ...recordOf(shown, (field) => values[field]), ...typed, ...also }
    // Nothing was typed, and nothing is known. The reload tells whether it has failed again.
    if (Object.keys(change).length === 0) return reload()
    await dispatch(updateShippingAddress({ ...change, userName }, onSaved && { goBack: onSaved }))
  })

  const values = valuesOf(slice.buyerAddressData, typed)
  const stillWrong = check(values)
  return {
    values,
    /** What the last save found, until it is put right. */
    errorOf: (field: AddressField) => faults[field] && stillWrong[field],
    change: (fields: Partial<AddressValues>) => setTyped((before) => ({ ...before, ...fields })),
    save: () => save(),
    isSaving,
    hasLoadFailed: Boolean(slice.buyerAddressError) && !slice.buyerAddressLoading,
    reload: () => void reload(),
  }
}

const valuesOf = (stored: BuyerAddress | null, typed: Partial<AddressValues>): AddressValues =>
  recordOf([...POSTAL_FIELDS, ...CONTACT_FIELDS], (field) => typed[field] ?? String(stored?.[field] || ''))

/** The address slice, once no load is running. */
async function settledAddress() {
  while (store.getState().buyerAddress.buyerAddressLoading) {
    await new Promise<void>((resolve) => {
      const stop = store.subscribe(() => {
        stop()
        resolve()
      })
    })
  }
  return store.getState().buyerAddress
}
