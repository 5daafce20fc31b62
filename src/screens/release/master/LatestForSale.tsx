import type { ComponentType } from 'react'
import { Pressable, View } from 'react-native'
import { Arrow, TextLink } from '@/components/buttons/TextLink'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { useWhenChanged } from '@/components/hooks/useWhenChanged'
import { Text } from '@/components/primitives/Text'
import { SectionBox, useTopBorder, WhenLoaded } from '@/components/release/SectionBox'
import { openScreen } from '@/components/routing/navigate'
import { openCopiesForSale } from '@/components/routing/openPage'
import { ROUTES } from '@/constants/routes'
import { translate } from '@/i18n/translate'
import { CDPlayerIcon, ShoppingBagIcon, SleeveIcon } from '@/icons'
import type { MarketplaceItem } from '@/state/records'
import { formatCount } from '@/utils/formatCount'
import { joined } from '@/utils/joined'
import { titleCase } from '@/utils/textFunctions'
import { COPIES_FAILED, NoCopies, SHOWN_COPIES } from '../sections/copiesForSale'
import { row } from '../sections/Section'
import { CoverRow, Detail } from './CoverRow'
import type { MasterReleaseData } from './useMasterReleaseData'

/** The newest copies for sale of all versions. */
export function LatestForSale({
  data,
  onAllVersions,
}: {
  data: MasterReleaseData
  onAllVersions: () => void
}) {
  const topBorder = useTopBorder()
  const { items, totalItems } = data.searchItemForSaleData
  useWhenChanged('market', data.parts.forSale.reload)
  return (
    <SectionBox title={translate('LatestForSale')}>
      <WhenLoaded part={{ ...data.parts.forSale, data: items.length }} message={COPIES_FAILED}>
        {items.slice(0, SHOWN_COPIES).map((item, index) => (
          <CopyRow key={item.id} item={item} index={index} />
        ))}
        {items.length > 0 ? (
          <Pressable
            role="button"
            aria-label="See all listings"
            onPress={() => openCopiesForSale(data.masterReleaseData.masterRelease, 'master')}
            style={[
              row,
              topBorder,
              { flexWrap: 'wrap', alignContent: 'center', justifyContent: 'space-evenly', minHeight: 48 },
            ]}
          >
            <Highlight text={`${formatCount(totalItems)} for sale`} />
            <View style={row}>
              <Text variant="F400P14lh20" textDecorationLine="underline">
                See all listings
              </Text>
              <Arrow points="right" />
            </View>
          </Pressable>
        ) : (
          <NoCopies>
            <TextLink label={translate('ExploreAllVersions')} onPress={onAllVersions} />
          </NoCopies>
        )}
      </WhenLoaded>
    </SectionBox>
  )
}

function CopyRow({ item, index }: { item: MarketplaceItem; index: number }) {
  const colors = useThemeColors()
  return (
    <CoverRow
      testID={`master-listing-${index}`}
      cover={item.thumbnail}
      onPress={() => openScreen(ROUTES.RELEASE_MARKETPLACE_LISTING, { item })}
      badge={
        <View style={{ position: 'absolute', top: 8, right: 4 }}>
          <Highlight text={item.item_price?.formatted} />
        </View>
      }
      chips={
        <>
          <Grade name={translate('Media')} grade={item.condition} icon={CDPlayerIcon} />
          <Grade name={translate('Sleeve')} grade={item.sleeve_condition} icon={SleeveIcon} />
        </>
      }
      heading={
        <>
          <Text variant="F500S14" numberOfLines={1}>
            {titleCase(item.title_sort ?? '')}
          </Text>
          <Detail text={item.m_format?.join(' ') ?? ''} lines={1} />
        </>
      }
    >
      {Number(item.year) > 0 && <Detail text={String(item.year)} />}
      <Detail text={joined(' — ', item.label_real, item.catno)} />
      <View style={[row, { columnGap: 4 }]}>
        <ShoppingBagIcon width={12} height={12} color={colors.textPrimary} />
        <Text variant="F400S12" color="textPrimary" flex={1}>
          {joined(' ', item.seller?.username, item.ships_from && `(${item.ships_from})`)}
        </Text>
      </View>
    </CoverRow>
  )
}

const chip = { paddingHorizontal: 6, paddingVertical: 3, borderRadius: 4 }

function Highlight({ text }: { text?: string }) {
  const { yellow400 } = useThemeColors()
  return (
    !!text && (
      <Text variant="F700S12" color="lockedBlack" style={[chip, { backgroundColor: yellow400 }]}>
        {text}
      </Text>
    )
  )
}

/** "VG+" of "Very Good Plus (VG+)". A short grade, and one without brackets, stays whole. */
const shortGrade = (grade: string) => (grade.length > 8 && /\((.+)\)/.exec(grade)?.[1]) || grade

type GradeProps = {
  name: string
  grade?: string | null
  icon: ComponentType<{ width?: number; height?: number; color?: string }>
}

function Grade({ name, grade, icon: Icon }: GradeProps) {
  const colors = useThemeColors()
  if (!grade) return null
  return (
    <View
      role="img"
      aria-label={`${name}: ${grade}`}
      style={[row, chip, { columnGap: 4, maxWidth: '100%', backgroundColor: colors.backgroundBackground1 }]}
    >
      <Text variant="F400S12" color="textPrimary" flexShrink={1}>
        {shortGrade(grade)}
      </Text>
      <Icon width={12} height={12} color={colors.textPrimary} />
    </View>
  )
}
