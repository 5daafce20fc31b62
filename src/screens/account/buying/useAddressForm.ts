import { useState } from 'react'
import { useRecordForm } from '@/components/forms/useRecordForm'
import { useOneAtATime } from '@/components/hooks/useOneAtATime'
import { useReturns } from '@/components/hooks/useReturns'
import { useSignedInName } from '@/components/hooks/useSignedInName'
import { useLoaded } from '@/components/loading/useLoaded'
import { openAuthPromotionModal } from '@/core/authPromotion'
import {
  buyerAddressPath,
  getBuyerAddress,
  readBuyerAddress,
  updateShippingAddress,
} from '@/state/actions/account'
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

/** A form over the buyer's address, which the service takes only as a whole. */
export function useAddressForm({ shown, check, also, onRefused, onSaved }: Options) {
  const dispatch = useAppDispatch()
  const userName = useSignedInName()
  const slice = useAppSelector((state) => state.buyerAddress)
  const { values, changes, change, forget } = useRecordForm(valuesOf(slice.buyerAddressData))
  const [faults, setFaults] = useState<AddressErrors>({})

  const { reload } = useLoaded(
    userName ?? '',
    async () => userName && dispatch(getBuyerAddress({ userName })),
  )
  useReturns(reload)

  const passes = (checked: AddressValues) => {
    const errors = check(checked)
    setFaults(errors)
    const isRight = Object.keys(errors).length === 0
    if (!isRight) onRefused?.(errors)
    return isRight
  }

  const [save, isSaving] = useOneAtATime(async () => {
    if (slice.buyerAddressData && !passes(values)) return
    // The other form may still be saving, and another device may have saved since the page was opened.
    await pendingWrite(buyerAddressPath(userName ?? ''))
    const newest = userName && (await readBuyerAddress(userName).catch(() => undefined))
    const { buyerAddressData, buyerAddressError } = store.getState().buyerAddress
    const known = newest || buyerAddressData
    const toSave = { ...valuesOf(known), ...changes }
    if (!passes(toSave)) return
    if (!userName) return openAuthPromotionModal()
    // When every load has failed, the held record may be much older than the service's.
    const unseen = newest || !buyerAddressError ? known : {}
    const address = { ...unseen, ...recordOf(shown, (field) => toSave[field]), ...changes, ...also }
    // Nothing was typed, and nothing is known.
    if (Object.keys(address).length === 0) return reload()
    if (await dispatch(updateShippingAddress({ ...address, userName }, onSaved && { goBack: onSaved })))
      forget(changes)
  })

  const stillWrong = check(values)
  return {
    values,
    /** What the last save found, until it is put right. */
    errorOf: (field: AddressField) => faults[field] && stillWrong[field],
    change,
    save: () => save(),
    isSaving,
    hasLoadFailed: Boolean(slice.buyerAddressError) && !slice.buyerAddressLoading,
    reload: () => void reload(),
  }
}

const valuesOf = (stored: BuyerAddress | null): AddressValues =>
  recordOf([...POSTAL_FIELDS, ...CONTACT_FIELDS], (field) => String(stored?.[field] || ''))
