import dayjs from 'dayjs'
import { Fragment } from 'react'
import { Pressable, View, type ViewStyle } from 'react-native'
import { useSignedInName } from '@/components/hooks/useSignedInName'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { useLoaded } from '@/components/loading/useLoaded'
import { Text } from '@/components/primitives/Text'
import { useCardFrame } from '@/components/release/useCardFrame'
import { usePriceCurrency } from '@/components/release/useCopiesForSale'
import { openScreen } from '@/components/routing/navigate'
import { ROUTES } from '@/constants/routes'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { translate } from '@/i18n/translate'
import { getPriceData } from '@/state/api/releaseRequests'
import type { Release } from '@/state/records'
import { counted, nounFor } from '@/utils/counted'
import { formatCount } from '@/utils/formatCount'
import { row } from '../sections/Section'
import { Stars } from '../sections/Stars'

type CommunityStatsProps = {
  release: Release
  /** Missing until it is known. */
  reviewCount?: number
  onOpenReviews: () => void
}

/** How many have, want, rate and review a release, and for a signed-in user what it has sold for. */
export function CommunityStats({ release, reviewCount, onOpenReviews }: CommunityStatsProps) {
  const colors = useThemeColors()
  const frame = useCardFrame()
  const username = useSignedInName()
  const { have, want, rating } = release.community ?? {}
  const closed = { borderEndWidth: 1, borderColor: colors.borderLight }
  const openReviews = () => {
    void logEvent(AnalyticsGeneralEventKey.RELEASE_CLICK_STATS, { item_id: release.id })
    onOpenReviews()
  }

  return (
    <View style={[frame, { borderRadius: 16, backgroundColor: colors.darkModeContent }]}>
      <View style={{ flexDirection: 'row', paddingVertical: 12 }}>
        <View accessible style={[cell, closed]}>
          <Count count={have} of="have" />
          <View style={{ width: '50%', height: 1, backgroundColor: colors.borderMedium }} />
          <Count count={want} of="want" />
        </View>
        <View accessible style={[cell, closed]}>
          <Text variant="F700S16">{rating?.average ?? 0}</Text>
          <Stars rating={rating?.average ?? 0} />
          <Text variant="F400S12" textAlign="center">
            {counted(rating?.count ?? 0, 'rating')}
          </Text>
        </View>
        <Pressable role="button" onPress={openReviews} style={cell}>
          {reviewCount !== undefined && <Text variant="F700S16">{formatCount(reviewCount)}</Text>}
          <Text variant="F400S12" textDecorationLine="underline">
            {nounFor(reviewCount, 'review')}
          </Text>
        </Pressable>
      </View>
      {username && <SalesRange release={release} />}
    </View>
  )
}

const cell: ViewStyle = { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 4 }

const Count = ({ count, of }: { count?: number; of: string }) => (
  <Text variant="F400P14lh20" textAlign="center">
    <Text fontWeight="700">{formatCount(count ?? 0)} </Text>
    {of}
  </Text>
)

const columns = [
  { caption: 'Low', field: 'min', alignItems: 'flex-start' },
  { caption: 'Median', field: 'median', alignItems: 'center' },
  { caption: 'High', field: 'max', alignItems: 'flex-end' },
] as const

function SalesRange({ release }: { release: Release }) {
  const colors = useThemeColors()
  const { data: priceData } = useLoaded(`${release.id} ${usePriceCurrency()}`, () => getPriceData(release.id))
  const date = priceData?.last_sale_date
  return (
    <Pressable
      role="button"
      onPress={() => openScreen(ROUTES.SALES_HISTORY, { data: release, release_id: release.id, priceData })}
      style={{ gap: 12, padding: 16, borderTopWidth: 1, borderColor: colors.borderLight }}
    >
      <View style={[row, { justifyContent: 'space-between', flexWrap: 'wrap' }]}>
        <Text variant="F500S14">{translate('SalesRange')}</Text>
        {priceData && (
          <Text variant="F400S12">
            {date ? `Last sold on ${dayjs(date).format('MMM DD, YYYY')}` : 'Last sold Never'}
          </Text>
        )}
      </View>
      <View style={[row, { flexWrap: 'wrap' }]}>
        {columns.map(({ caption, field, alignItems }, index) => (
          <Fragment key={field}>
            {index > 0 && <View style={{ flex: 1, height: 2, backgroundColor: colors.successMain }} />}
            <View accessible style={{ alignItems, gap: 4 }}>
              <Text variant="F400S12">{translate(caption)}</Text>
              <Text variant="F700S16">{priceData?.[field]?.formatted || '--'}</Text>
              <Text variant="F400S12" style={{ minHeight: 14 }}>
                {priceData?.[field]?.curr_abbr}
              </Text>
            </View>
          </Fragment>
        ))}
      </View>
    </Pressable>
  )
}
