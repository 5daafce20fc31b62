import { useState } from 'react'
import { useSignedInName } from '@/components/hooks/useSignedInName'
import { useWhenChanged } from '@/components/hooks/useWhenChanged'
import { useLoaded } from '@/components/loading/useLoaded'
import { actOrOfferSignIn } from '@/components/routing/actOrOfferSignIn'
import { openScreen } from '@/components/routing/navigate'
import type { OwnedRelease } from '@/components/routing/routeParams'
import { ROUTES } from '@/constants/routes'
import { translate } from '@/i18n/translate'
import { useQuery } from '@/mirror/useRealmContext'
import { getCollectionData } from '@/state/api/releaseRequests'
import type { Release } from '@/state/records'

/** How many copies of a release the user owns: the service's count or, until it answers, the mirror's. */
export function useOwnCopies(release: Release) {
  const username = useSignedInName()
  const stored = useQuery('CollectionItem').filter((copy) => copy.release?.vellomiId === release.id)
  // A change of the mirror means that copies were added or removed on another screen.
  const subject = `${username}/${stored.length}`
  const copies = useLoaded(subject, async () =>
    username ? (await getCollectionData({ username, release_id: release.id }))?.pagination?.items : 0,
  )
  // An added copy counts even if the service's count could not be loaded.
  const [added, setAdded] = useState<{ subject: string; count: number }>()
  if (added && added.subject !== subject) setAdded(undefined)
  // The mirror may lack the copy that was removed. If it has changed too, the new count is already being loaded.
  useWhenChanged('copies', async () => {
    if (!copies.isLoading && (await copies.reload()) !== undefined) setAdded(undefined)
  })
  const count = added?.count ?? copies.data ?? stored.length

  return {
    count,
    openAddToCollection: () =>
      actOrOfferSignIn(() =>
        openScreen(ROUTES.ADD_TO_COLLECTION, {
          searchReleaseData: release,
          addSuccess: (held) => setAdded({ subject, count: (held && held.pagination?.items) || count + 1 }),
        }),
      ),
    openCollectionDetails: () =>
      openScreen(ROUTES.COLLECTION_DETAILS, {
        release: stored[0]?.release ?? asOwned(release),
        header: translate('manageYourCopies'),
      }),
  }
}

const asOwned = ({ id, title, year, country, artists, labels, formats, images }: Release): OwnedRelease => ({
  vellomiId: id,
  title,
  released: year ? String(year) : undefined,
  country,
  primaryArtists: (artists ?? []).map(({ name, anv }) => ({ displayName: anv || name })),
  labels: (labels ?? []).map(({ name, catno }) => ({
    displayName: name,
    catalogNumber: catno,
    labelRole: 'LABEL',
  })),
  formats: (formats ?? []).map(({ name, text, descriptions }) => ({
    name,
    text,
    description: descriptions,
  })),
  images: { edges: [{ node: { thumbnail: { sourceUrl: images?.[0]?.uri150 } } }] },
})
