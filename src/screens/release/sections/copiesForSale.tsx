import type { ReactNode } from 'react'
import { View } from 'react-native'
import { Text } from '@/components/primitives/Text'
import { translate } from '@/i18n/translate'
import { getReleaseSearchItemForSale } from '@/state/api/releaseRequests'

export const SHOWN_COPIES = 3
export const COPIES_FAILED = 'The copies for sale could not be loaded.'

const searches = {
  release: { requestIdParams: 'release_id', per_page: 5, facet_limit: 1 },
  master: { requestIdParams: 'master_id', per_page: 20, facet_limit: 50 },
} as const

/** The newest copies of a release, or of all versions of a master. A failed load rejects, so as not to look like none. */
export async function loadNewestCopies(of: keyof typeof searches, id: number) {
  const found = await getReleaseSearchItemForSale({ ...searches[of], id, sort: 'posted', order: 'desc' })
  if (!found) throw new Error(COPIES_FAILED)
  return found
}

/** Says that nothing is for sale, above the way to other versions. */
export const NoCopies = ({ children }: { children: ReactNode }) => (
  <View style={{ gap: 8, paddingTop: 16, paddingHorizontal: 16, paddingBottom: 4 }}>
    <Text variant="F700S16" textAlign="center">
      {translate('NoCopiesAvailable')}
    </Text>
    <Text variant="F400S14lh20" textAlign="center">
      {translate('NoCopiesContext')}
    </Text>
    {children}
  </View>
)
