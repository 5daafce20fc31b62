import { View } from 'react-native'
import { Divider } from '@/components/primitives/Divider'
import { Text } from '@/components/primitives/Text'
import { translate } from '@/i18n/translate'
import { CheckNewIcon } from '@/icons'
import type { Listing } from '@/state/records'
import { useTheme } from '@/theme/ThemeProvider'
import { formatDate } from '@/utils/formatDate'
import { titleCase } from '@/utils/textFunctions'
import { Fact, StatusPill } from '../facts'
import { sellersText } from '../form/listingEdit'
import { listingColors } from './listingColors'

/** The terms of a listing, and below them what only its seller sees. */
export function ListingFacts({ listing }: { listing: Listing }) {
  const { colors } = useTheme()
  const { status, quantity = 1, weight, estimated_weight } = listing
  const topFacts = [
    ['Date listed', formatDate(listing.posted, 'MMM D, YYYY')],
    ['Has audio', String(listing.audio) === 'true' ? 'Yes' : 'No'],
    ['Ships from', listing.ships_from],
  ] as const

  return (
    <>
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', gap: 16 }}>
        {topFacts.map(([label, value]) => (
          <Fact key={label} label={label}>
            <Text variant="F400S14" color="textPrimary">
              {titleCase(value ?? '')}
            </Text>
          </Fact>
        ))}
      </View>
      <Divider />
      <Fact label={translate('Status')}>
        <StatusPill status={status} {...listingColors(status)} />
      </Fact>
      <Fact label={translate('Pricing')} value={listing.original_price?.formatted}>
        {!!listing.allow_offers && <AllowsOffers />}
      </Fact>
      {quantity > 1 && <Fact label={translate('Quantity')} value={`${quantity} + `} />}
      <Fact label={translate('MediaCondition')} value={listing.condition || '-'} />
      <Fact label={translate('SleeveCondition')} value={listing.sleeve_condition || '-'} />
      <Fact
        label={translate(weight ? 'WeightInGrams' : 'EstimatedWeightInGrams')}
        value={String(weight || estimated_weight || '-')}
      />
      <Fact label={translate('ListingNotes')} value={sellersText(listing.comments) || '-'} />
      <View style={{ gap: 16, padding: 16, borderRadius: 8, backgroundColor: colors.backgroundBackground1 }}>
        <Fact label={translate('PrivateNotes')} value={sellersText(listing.external_id) || '-'} />
        <Fact label={translate('Location')} value={sellersText(listing.location) || '-'} />
      </View>
    </>
  )
}

function AllowsOffers() {
  const { colors, isDark } = useTheme()
  const green = isDark ? colors.EEF1E2 : colors.green58661C
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center', gap: 6 }}>
      <View style={{ padding: 3, borderRadius: 8, backgroundColor: green }}>
        <CheckNewIcon width={10} height={10} color={colors.white} />
      </View>
      <Text variant="F400S14" style={{ color: green }}>
        {translate('AllowsOffers')}
      </Text>
    </View>
  )
}
