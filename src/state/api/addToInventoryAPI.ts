import { requestURL } from '@/core/requestURL'
import { postAPIRequest } from '@/core/restClient'
import type { NewListing } from '../records'
import { recordOf } from '@/utils/record'

const FIELDS = [
  'release_id',
  'condition',
  'sleeve_condition',
  'price',
  'comments',
  'external_id',
  'location',
  'weight',
  'format_quantity',
  'allow_offers',
] as const

/** Puts a copy up for sale. Resolves to the status (201 for a new listing), or undefined on failure. */
export async function addToInventoryAPI(listing: NewListing & { release_id: number }) {
  try {
    const body = recordOf(FIELDS, (field) => listing[field])
    const { status } = await postAPIRequest(requestURL.SEARCH_MARKETPLACE_LISTING, body)
    return status
  } catch {
    return undefined
  }
}
