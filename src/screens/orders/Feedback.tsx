import { useRef, useState } from 'react'
import { View } from 'react-native'
import { Segments } from '@/components/buttons/Segments'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { useWhenChanged } from '@/components/hooks/useWhenChanged'
import { CommonCountHeader } from '@/components/lists/CommonCountHeader'
import { PagedList } from '@/components/lists/PagedList'
import { SectionBand } from '@/components/lists/SectionBand'
import { restPage } from '@/components/loading/listPages'
import { Page } from '@/components/loading/Page'
import { useFailureBanner } from '@/components/loading/useFailureBanner'
import { useListCriteria } from '@/components/loading/useListCriteria'
import { usePagedList } from '@/components/loading/usePagedList'
import { Text } from '@/components/primitives/Text'
import { useRouteParams } from '@/components/routing/navigate'
import type { SheetHandle } from '@/components/sheets/Sheet'
import { ROUTES } from '@/constants/routes'
import { RatingCommentIcon } from '@/icons'
import { clearFeedback, getFeedback } from '@/state/actions/feedback'
import { useAppDispatch } from '@/state/hooks'
import type { FeedbackRating } from '@/state/records'
import { counted } from '@/utils/counted'
import { RatingCard } from './ratings/RatingCard'
import { ratingSections } from './ratings/ratingSections'
import { RatingsFilterSheet } from './ratings/RatingsFilterSheet'
import { Controls, UserLine, type Role } from './ratings/RatingsHead'

/** What a user's trading partners have said of them, as a buyer or as a seller. */
export function Feedback() {
  const params = useRouteParams(ROUTES.FEEDBACK)
  return (
    <Page hasCart title="Marketplace ratings">
      {!!params?.userName && (
        <Ratings key={params.userName} userName={params.userName} firstRole={params.type} />
      )}
    </Page>
  )
}

function Ratings({ userName, firstRole }: { userName: string; firstRole: Role }) {
  const dispatch = useAppDispatch()
  const colors = useThemeColors()
  const sheet = useRef<SheetHandle>(null)
  const { criteria, query, ask } = useListCriteria({ role: firstRole, filter: '' as FeedbackRating | '' })
  const { role, filter } = criteria
  const [ticked, setTicked] = useState(filter)
  const [isReversed, setReversed] = useState(false)

  const list = usePagedList(query, async (nextPage?: string, rows = 0) => {
    const asked = { username: userName, type: role, page: 1, per_page: Math.max(15, rows), filter, nextPage }
    const page = await dispatch(getFeedback(asked))
    const counts = filter || nextPage ? undefined : page?.count
    return { ...restPage(page?.items, page?.pagination), about: counts && { role, counts } }
  })
  useWhenChanged('ratings', list.renew)
  useFailureBanner(list.failed)

  const show = (kind: FeedbackRating | '', inRole = role) => {
    dispatch(clearFeedback())
    setTicked(kind)
    ask({ role: inRole, filter: kind })
  }

  const header = (
    <>
      <View
        style={{ gap: 16, marginHorizontal: -16, padding: 16, backgroundColor: colors.backgroundBackground1 }}
      >
        <UserLine userName={userName} role={role} />
        <Segments names={['Buyer', 'Seller']} chosen={role} onChoose={(chosen) => show('', chosen)} />
        <Controls
          isFiltered={filter !== ''}
          isReversed={isReversed}
          onFilter={() => sheet.current?.open()}
          onClear={() => show('')}
          onReverse={() => setReversed(!isReversed)}
        />
      </View>
      {!!list.total && (
        <CommonCountHeader header={counted(list.total, 'rating')} wrapperStyle={{ paddingTop: 16 }} />
      )}
    </>
  )

  return (
    <>
      <PagedList
        // Ratings have no id, and two of them may be alike in everything.
        list={{ ...list, items: list.items.map((entry, place) => ({ ...entry, place })) }}
        keyOf={({ place }) => place}
        sections={(ratings) => ratingSections(ratings, isReversed)}
        renderHeading={(title) => (
          <SectionBand
            title={title}
            variant="F500S14"
            textAlign="center"
            radius={8}
            style={{ marginTop: 16, marginBottom: 8, padding: 8 }}
          />
        )}
        renderItem={(entry, { title }) => <RatingCard entry={entry} isToday={title === 'Today'} />}
        header={header}
        empty={<NoRatings role={role} />}
        contentContainerStyle={{ paddingHorizontal: 16 }}
      />
      <RatingsFilterSheet
        ref={sheet}
        counts={list.about?.role === role ? list.about.counts : undefined}
        ticked={ticked}
        onTick={setTicked}
        onApply={() => {
          sheet.current?.close()
          show(ticked)
        }}
        onClear={() => show('')}
      />
    </>
  )
}

function NoRatings({ role }: { role: Role }) {
  const colors = useThemeColors()
  return (
    <View style={{ alignItems: 'center', gap: 12, padding: 40 }}>
      <View style={{ padding: 12, borderRadius: 24, backgroundColor: colors.backgroundBackground2 }}>
        <RatingCommentIcon width={24} height={24} color={colors.textSecondary} />
      </View>
      <Text variant="F400S14lh20" textAlign="center">{`No ${role.toLowerCase()} ratings yet`}</Text>
    </View>
  )
}
