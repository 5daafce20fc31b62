import { getReleaseSearchItemForSale, type MarketplaceSearch } from '@/state/api/releaseRequests'
import type { MarketplaceItem } from '@/state/records'

export type LatestForSale = { items: readonly MarketplaceItem[]; totalItems: number }

export const nothingForSale: LatestForSale = { items: [], totalItems: 0 }

/** The three newest copies and the number of all. A failure shows its banner and gives nothing. */
export async function getLatestForSale(
  search: Omit<MarketplaceSearch, 'sort' | 'order'>,
): Promise<LatestForSale | undefined> {
  const reply = await getReleaseSearchItemForSale({ ...search, sort: 'posted', order: 'desc' })
  if (!reply) return undefined
  const { items, pagination } = reply
  return { items: items.slice(0, 3), totalItems: pagination?.items ?? items.length }
}
