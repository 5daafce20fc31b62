import { Images } from '@/constants/images'
import { useOwnMarks } from '@/state/ownMarks'
import type { Contribution, UserCount } from '@/state/records'
import { joined } from '@/utils/joined'
import { processFormats } from '@/utils/processFormats'
import { ReleaseCard } from '../common/ReleaseCard'

type ContributionReleaseCardProps = {
  item: Contribution
  /** Within its section. */
  index: number
  onPress: () => void
  onHandleMarketplaceNav: () => void
  onOpenMenu: (marks?: UserCount) => void
}

export function ContributionReleaseCard({
  item,
  index,
  onPress,
  onHandleMarketplaceNav,
  onOpenMenu,
}: ContributionReleaseCardProps) {
  const label = item.labels?.[0]
  const marks = useOwnMarks(item, item.id, item.stats?.user)
  return (
    <ReleaseCard
      testID={`contribution-card-${index}`}
      thumb={item.thumb}
      defaultImage={Images.DefaultRelease}
      title={item.title}
      artist={item.artists_sort}
      yearLine={joined(' • ', item.year ?? 'Country', item.country)}
      labelLine={joined(' – ', label?.name, label?.catno)}
      formats={processFormats(item.formats)}
      forSale={{
        copies: item.copiesForSale,
        lowestPrice: item.lowestForSalePrice?.converted,
        onPress: onHandleMarketplaceNav,
      }}
      onPress={onPress}
      onOpenMenu={() => onOpenMenu(marks)}
    />
  )
}
