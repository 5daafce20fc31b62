import { useEffect, useState } from 'react'
import { useSignedInName } from '@/components/hooks/useSignedInName'
import { showErrorMessage } from '@/components/notices/flashMessages'
import { actOrOfferSignIn } from '@/components/routing/actOrOfferSignIn'
import { address } from '@/core/address'
import { getAPIRequest } from '@/core/restClient'
import { currentSession } from '@/core/sessionEnd'
import { sessionMap } from '@/core/sessionMap'
import { storedCopiesOf, useUpdateCollectionItem } from '@/mirror/singleItemHooks'
import { network } from '@/platform/network'
import { subscribeTo } from '@/platform/subscribeTo'
import { deleteUserRating, updateCollectionRating } from '@/state/api/collectionRequests'
import type { End } from '@/state/write'

export type OwnRating = ReturnType<typeof useOwnRating>

/** The release page lies beneath the screen of its reviews, and both show the rating. */
const listeners = new Set<(subject: string, rating: number) => void>()

const subjectOf = (username: string | undefined, releaseId: number) => `${username}/${releaseId}`

/** The last change of each rating that is under way, from any page. */
const lastChanges = sessionMap<string, Promise<void>>()

/** Shows a saved rating wherever the release's stars are. */
export function showOwnRating(username: string, releaseId: number, rating: number) {
  listeners.forEach((listener) => listener(subjectOf(username, releaseId), rating))
}

/**
 * The user's rating of a release, 0 for none; asked of the service unless `known` gives it. A choice shows at once.
 * Choices are sent in order, and after a failure the last saved rating shows again.
 */
export function useOwnRating(releaseId: number, known?: number) {
  const username = useSignedInName()
  const updateStoredCopy = useUpdateCollectionItem()
  const subject = subjectOf(username, releaseId)
  const [saved, setSaved] = useState(known === undefined ? undefined : { subject, rating: known })
  const [chosen, setChosen] = useState<{ rating: number }>()

  const isKnown = known !== undefined
  useEffect(() => {
    let isAsking = false
    const ask = () => {
      if (!username || isKnown) return
      isAsking = true
      getAPIRequest<{ rating?: number }>(
        address('/releases/{releaseId}/rating/{username}', { releaseId, username }),
      )
        .then(({ data }) => isAsking && setSaved({ subject, rating: data.rating ?? 0 }))
        // Without an answer there is no rating to show.
        .catch(
          () => isAsking && setSaved((held) => (held?.subject === subject ? held : { subject, rating: 0 })),
        )
    }
    const stops = [
      subscribeTo(listeners)((rated, rating) => {
        if (rated !== subject) return
        isAsking = false
        setSaved({ subject, rating })
      }),
      // A lost connection may have left the rating unclear.
      network.onReturn(ask),
    ]
    ask()
    return () => {
      isAsking = false
      stops.forEach((stop) => stop())
    }
  }, [subject, releaseId, username, isKnown])

  const choose = (rating: number, send: (userName: string) => Promise<End>) =>
    actOrOfferSignIn((userName) => {
      const session = currentSession()
      const choice = { rating }
      setChosen(choice)
      const change = async () => {
        // What has waited must not go out in the name of the next user.
        if (session !== currentSession()) return
        const end = await send(userName)
        if (end === 'done') {
          showOwnRating(userName, releaseId, rating)
          for (const instanceId of storedCopiesOf(releaseId)) void updateStoredCopy({ instanceId, rating })
        }
        if (end === 'refused') showErrorMessage('Your rating could not be saved. Please try again.')
        setChosen((newest) => (newest === choice ? undefined : newest))
      }
      const rated = subjectOf(userName, releaseId)
      lastChanges.set(rated, (lastChanges.get(rated) ?? Promise.resolve()).then(change))
    })

  return {
    isLoading: !!username && !isKnown && saved?.subject !== subject,
    value: chosen?.rating ?? (saved?.subject === subject ? saved.rating : 0),
    rate: (rating: number) =>
      choose(rating, (userName) => updateCollectionRating({ userName, releaseId, rating })),
    remove: () => choose(0, (userName) => deleteUserRating(releaseId, userName)),
  }
}
