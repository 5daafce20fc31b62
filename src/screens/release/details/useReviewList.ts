import { useState } from 'react'
import { graphqlPage } from '@/components/loading/listPages'
import type { ListState } from '@/components/loading/listState'
import { usePagedList } from '@/components/loading/usePagedList'
import type { RouteParams } from '@/components/routing/routeParams'
import { useMasterReleaseReviewQueryLazyQuery, useReleaseReviewQueryLazyQuery } from '@/core/graphqlDocuments'
import type { Release, Review, ReviewReply } from '@/state/records'
import { parseVellomiId } from '@/utils/parseVellomiId'
import { withPosted, type PostedReply } from '../sections/withPosted'
import { getRelease } from './useReleaseRecord'

const PAGE = 10

/** The reviews, page by page. `initialReviews` are shown until the first page comes; the user's new ones come first. */
export function useReviewList({
  type,
  releaseData,
  initialReviews,
  ...params
}: RouteParams['RELEASE_REVIEWS']) {
  const releaseId = params.releaseId ?? releaseData?.id
  const [queryRelease] = useReleaseReviewQueryLazyQuery({ fetchPolicy: 'no-cache' })
  const [queryMaster] = useMasterReleaseReviewQueryLazyQuery({ fetchPolicy: 'no-cache' })
  const [added, setAdded] = useState<readonly Review[]>([])
  // The page that opened this passes 0 if there are no reviews, or if it had not loaded them yet.
  const [knownCount, setKnownCount] = useState(params.count || undefined)
  const [posted, setPosted] = useState<readonly PostedReply[]>([])
  const [fetched, setFetched] = useState<Release>()
  const release = fetched ?? releaseData

  const idOf = (record?: Release) => parseVellomiId(type === 'master' ? record?.master_id : record?.id)
  const loadPage = async (after?: string) => {
    let vellomiId = idOf(release)
    if (vellomiId === undefined) {
      const record = await getRelease(releaseId)
      setFetched(record)
      vellomiId = idOf(record)
    }
    const variables = { vellomiId, first: PAGE, after }
    return graphqlPage<Review>(
      type === 'master'
        ? (await queryMaster({ variables: { ...variables, imagesFirst2: 1 } })).data?.masterRelease?.reviews
        : (await queryRelease({ variables })).data?.release?.reviews,
    )
  }
  const paged = usePagedList(releaseId ? `${type}/${releaseId}` : null, loadPage)

  const hasFirstPage = !!releaseId && !paged.isLoading && paged.failed !== 'first'
  const loaded = hasFirstPage ? paged.items : (initialReviews ?? [])
  const isListed = ({ vellomiId }: Review) => loaded.some((review) => review.vellomiId === vellomiId)
  const items = [...added.filter((review) => !isListed(review)), ...loaded].map((review) =>
    withPosted(review, posted),
  )
  const list: ListState<Review> = { ...paged, items }
  const count = knownCount ?? paged.total

  return {
    list,
    count,
    release,
    releaseId,
    addReview: (review: Review) => {
      setAdded((others) => [review, ...others])
      if (count !== undefined) setKnownCount(count + 1)
    },
    addReply: (to: number, reply: ReviewReply) => setPosted((others) => [...others, { reply, to }]),
  }
}
