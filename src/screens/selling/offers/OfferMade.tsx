import { useRef, useState } from 'react'
import { useWindowDimensions, View } from 'react-native'
import { PillButton } from '@/components/buttons/PillButton'
import { Segments } from '@/components/buttons/Segments'
import { useCartIcon } from '@/components/headers/CartButton'
import { CommonHeader } from '@/components/headers/CommonHeader'
import { useOrientation } from '@/components/hooks/useOrientation'
import { useSignedInName } from '@/components/hooks/useSignedInName'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { useWhenChanged } from '@/components/hooks/useWhenChanged'
import { PagedList } from '@/components/lists/PagedList'
import { restPage } from '@/components/loading/listPages'
import { Loader } from '@/components/loading/Loader'
import { Page } from '@/components/loading/Page'
import { usePagedList } from '@/components/loading/usePagedList'
import { Text } from '@/components/primitives/Text'
import { AuthInteractionGuard } from '@/components/routing/AuthInteractionGuard'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { getOfferMade } from '@/state/actions/offers'
import { useAppDispatch } from '@/state/hooks'
import type { Offer, OfferStatus } from '@/state/records'
import { OfferMadeRow } from './OfferMadeRow'

const pastAction = ['Accepted', 'Declined', 'Expired'] as const

const keyOf = ({ id }: Offer) => id

/** The offers that the user has made as a buyer. */
export function OfferMade() {
  const dispatch = useAppDispatch()
  const buyer = useSignedInName()
  const orientation = useOrientation()
  const { height } = useWindowDimensions()
  const colors = useThemeColors()
  const cart = useCartIcon()
  const [status, setStatus] = useState<OfferStatus>('Pending')
  // Only a load that the user has asked for counts as filtering.
  const isChosen = useRef(false)

  // The home and the profile fill the slice with the first offers whenever they come to the front, so the list has its own.
  const query = buyer ? `${buyer} ${status} ${orientation}` : null
  const list = usePagedList(query, async (nextPage?: string, rows = 0) => {
    const isLogged = isChosen.current
    isChosen.current = false
    const page = await dispatch(getOfferMade({ status, nextPage, per_page: Math.max(10, rows) }))
    if (isLogged) void logEvent(AnalyticsGeneralEventKey.OFFERS_BUYER_FILTER, { value: status })
    return restPage(page?.items, page?.pagination)
  })
  useWhenChanged(['offers', 'visit'], list.renew)

  const choose = (chosen: OfferStatus) => {
    if (chosen === status) return
    isChosen.current = true
    setStatus(chosen)
  }

  const isPast = status !== 'Pending'
  const isTurned = orientation === 'LANDSCAPE'
  const header = (
    <View style={{ gap: 12, paddingVertical: 16 }}>
      <Segments
        names={['Pending', 'Past']}
        chosen={isPast ? 'Past' : 'Pending'}
        chosenGround={colors.CECDC6}
        chosenInk="lockedBlack"
        onChoose={(tab) => choose(tab === 'Past' ? pastAction[0] : tab)}
      />
      {isPast && <PastActionComponent status={status} onChoose={choose} />}
    </View>
  )
  const empty = (
    <View style={{ height: height / 2, justifyContent: 'center' }}>
      <Text variant="F400S16" textAlign="center">{`No ${status.toLowerCase()} offers.`}</Text>
    </View>
  )

  return (
    <AuthInteractionGuard>
      <Page
        header={
          <CommonHeader
            titleText="Offers made"
            {...cart}
            mainWrapperStyle={isTurned && { marginHorizontal: 52 }}
          />
        }
      >
        {list.isLoading ? (
          <Loader />
        ) : (
          <PagedList
            list={list}
            keyOf={keyOf}
            renderItem={(offer) => <OfferMadeRow offer={offer} />}
            gap={16}
            header={header}
            empty={empty}
            onEndReachedThreshold={isPast ? 5 : 0.7}
            contentContainerStyle={{ paddingHorizontal: isTurned ? 52 : 16 }}
          />
        )}
      </Page>
    </AuthInteractionGuard>
  )
}

function PastActionComponent({
  status,
  onChoose,
}: {
  status: OfferStatus
  onChoose: (status: OfferStatus) => void
}) {
  const colors = useThemeColors()
  return (
    <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 8 }}>
      {pastAction.map((word) => {
        const selected = word === status
        return (
          <PillButton
            key={word}
            text={word}
            accessibilityState={{ selected }}
            onPress={() => onChoose(word)}
            style={{
              minHeight: 36,
              marginHorizontal: 0,
              backgroundColor: selected ? colors.backgroundDefaultInverse : colors.borderLight,
            }}
            textStyle={{ color: selected ? colors.backgroundDefault : colors.textPrimary }}
          />
        )
      })}
    </View>
  )
}
