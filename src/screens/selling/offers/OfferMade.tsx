import { useRef, useState } from 'react'
import { Pressable, useWindowDimensions, View } from 'react-native'
import { PillButton } from '@/components/buttons/PillButton'
import { useCartIcon } from '@/components/headers/CartButton'
import { CommonHeader } from '@/components/headers/CommonHeader'
import { useOrientation } from '@/components/hooks/useOrientation'
import { useSignedInName } from '@/components/hooks/useSignedInName'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { PagedList } from '@/components/lists/PagedList'
import { useSliceList } from '@/components/lists/useSliceList'
import { Loader } from '@/components/loading/Loader'
import { Page } from '@/components/loading/Page'
import { stateProps } from '@/components/primitives/accessibilityProps'
import { IS_IOS } from '@/components/primitives/IS_IOS'
import { Text } from '@/components/primitives/Text'
import { AuthInteractionGuard } from '@/components/routing/AuthInteractionGuard'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { translate } from '@/i18n/translate'
import { getOfferMade } from '@/state/actions/offers'
import type { Offer, OfferStatus } from '@/state/records'
import type { RootState } from '@/state/store'
import { OfferMadeRow } from './OfferMadeRow'

const pastAction = ['Accepted', 'Declined', 'Expired'] as const

const select = ({ offerMade: slice }: RootState) => ({
  items: slice.offerMadeData,
  isLoading: slice.offerMadeLoading,
  error: slice.offerMadeError,
  nextPage: slice.offerMadePagination?.urls?.next,
})

const keyOf = ({ id }: Offer) => id

/** The offers that the user has made as a buyer. */
export function OfferMade() {
  const buyer = useSignedInName()
  const orientation = useOrientation()
  const { height } = useWindowDimensions()
  const cart = useCartIcon()
  const [status, setStatus] = useState<OfferStatus>('Pending')
  // Only a load that the user has asked for counts as filtering.
  const isChosen = useRef(false)

  const list = useSliceList(`${buyer} ${status} ${orientation}`, {
    select,
    load: (nextPage) => async (dispatch) => {
      const isLogged = isChosen.current
      isChosen.current = false
      if (buyer) await dispatch(getOfferMade({ status, nextPage }))
      if (isLogged) void logEvent(AnalyticsGeneralEventKey.OFFERS_BUYER_FILTER, { value: status })
    },
  })

  const choose = (chosen: OfferStatus) => {
    if (chosen === status) return
    isChosen.current = true
    setStatus(chosen)
  }

  const isPast = status !== 'Pending'
  const isTurned = orientation === 'LANDSCAPE'
  const header = (
    <View style={{ gap: 12, paddingVertical: 16 }}>
      <Segments isPast={isPast} onSwitch={() => choose(isPast ? 'Pending' : pastAction[0])} />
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

function Segments({ isPast, onSwitch }: { isPast: boolean; onSwitch: () => void }) {
  const colors = useThemeColors()
  const role = IS_IOS ? 'button' : 'tab'
  return (
    <View
      role={IS_IOS ? undefined : 'tablist'}
      style={{
        flexDirection: 'row',
        overflow: 'hidden',
        borderWidth: 1,
        borderRadius: 8,
        borderColor: colors.CECDC6,
      }}
    >
      {(['Pending', 'Past'] as const).map((name) => {
        const selected = isPast === (name === 'Past')
        return (
          <Pressable
            key={name}
            role={role}
            {...stateProps({ selected }, role)}
            onPress={() => !selected && onSwitch()}
            style={[
              { flex: 1, minHeight: 44, justifyContent: 'center' },
              selected && { backgroundColor: colors.CECDC6 },
            ]}
          >
            <Text
              variant={selected ? 'F700S14' : 'F400S14'}
              color={selected ? 'lockedBlack' : 'textPrimary'}
              textAlign="center"
            >
              {translate(name)}
            </Text>
          </Pressable>
        )
      })}
    </View>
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
