import type { ComponentType } from 'react'
import { ActivityIndicator, Pressable, View, type PressableProps } from 'react-native'
import { TextLink } from '@/components/buttons/TextLink'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { Text } from '@/components/primitives/Text'
import type { useCopiesForSale } from '@/components/release/useCopiesForSale'
import { openCopiesForSale } from '@/components/routing/openPage'
import { URLs } from '@/constants/URLs'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { translate } from '@/i18n/translate'
import {
  CollectionIcon,
  EditDarkIcon,
  ExternalLinkOpenIcon,
  SelectedWantlistIcon,
  ShoppingBagIcon,
  TagPlusIcon,
  WantlistIcon,
  type IconProps,
} from '@/icons'
import { links } from '@/platform/links'
import type { Release } from '@/state/records'
import { counted } from '@/utils/counted'
import { formatCount } from '@/utils/formatCount'
import { formatPrice } from '@/utils/formatPrice'
import { joined } from '@/utils/joined'
import { row } from '../sections/Section'
import { useOwnCopies } from './useOwnCopies'
import { useWantlistButton } from './useWantlistButton'

export function openMarketplaceListing(release: Release) {
  void logEvent(AnalyticsGeneralEventKey.RELEASE_CLICK_BUY, { item_id: release.id })
  openCopiesForSale(release)
}

type ActionButtonsProps = {
  release: Release
  forSale: ReturnType<typeof useCopiesForSale>
  onSell: () => void
  onOpenVersions: () => void
}

/** Buying, wanting, collecting and selling a release. */
export function ActionButtons({ release, forSale, onSell, onOpenVersions }: ActionButtonsProps) {
  const colors = useThemeColors()
  const copies = useOwnCopies(release)
  const { amount, currency } = forSale.lowestPrice ?? {}
  return (
    <View style={{ gap: 10 }}>
      {/* The line keeps its height while it loads, so that no button moves under the thumb. */}
      <View accessible={!!forSale.copies} style={[row, { justifyContent: 'center', minHeight: 24 }]}>
        {!!forSale.copies && (
          <>
            <ShoppingBagIcon width={16} height={16} color={colors.textPrimary} />
            <Text variant="F400P14lh20" flexShrink={1}>
              {counted(forSale.copies, 'copy', 'copies')} for sale
              {typeof amount === 'number' && (
                <>
                  {' from'}
                  <Text fontWeight="700"> {formatPrice(amount, currency)}</Text>
                </>
              )}
            </Text>
          </>
        )}
      </View>
      <Pill isPrimary label="Shop for this version" onPress={() => openMarketplaceListing(release)} />
      <WantlistButton releaseId={release.id} />
      <CollectionButton copies={copies} />
      <Pill
        role="link"
        icon={TagPlusIcon}
        label={translate('SellCopy')}
        aria-label={joined(' of ', 'Sell a copy', release.title)}
        onPress={onSell}
      />
      <View>
        <ManageCopiesButton copies={copies} />
        <TextLink label={translate('ExploreOtherVersions')} onPress={onOpenVersions} />
      </View>
    </View>
  )
}

/** Replaces `ActionButtons` for a release that may not be sold. */
export function BlockedState({ release }: { release: Release }) {
  const colors = useThemeColors()
  const copies = useOwnCopies(release)
  return (
    <View style={{ gap: 10 }}>
      <WantlistButton releaseId={release.id} />
      <CollectionButton copies={copies} />
      <ManageCopiesButton copies={copies} />
      <View
        style={{
          paddingTop: 16,
          paddingHorizontal: 16,
          borderRadius: 8,
          backgroundColor: colors.backgroundBackground1,
        }}
      >
        <Text variant="F400S12" lineHeight={18} textAlign="center">
          {translate('BlockedRelease')}
        </Text>
        <Pressable
          role="link"
          onPress={() => void links.open(URLs.blockeMarketPlace).catch(() => {})}
          style={[row, { justifyContent: 'center', minHeight: 44 }]}
        >
          <Text variant="F400S12" textDecorationLine="underline" textAlign="center" flexShrink={1}>
            {translate('LearnMoreAboutBlocked')}
          </Text>
          <ExternalLinkOpenIcon width={14} height={14} color={colors.textPrimary} />
        </Pressable>
      </View>
    </View>
  )
}

function WantlistButton({ releaseId }: { releaseId: number }) {
  const { isInWantlist, disabled, press } = useWantlistButton(releaseId)
  return (
    <Pill
      icon={isInWantlist ? SelectedWantlistIcon : WantlistIcon}
      label={translate(isInWantlist ? 'AddedToWantlist' : 'AddWantlist')}
      isBusy={disabled}
      disabled={disabled}
      onPress={() => press()}
    />
  )
}

type Copies = { copies: ReturnType<typeof useOwnCopies> }

const CollectionButton = ({ copies: { count, openAddToCollection } }: Copies) => (
  <Pill
    icon={CollectionIcon}
    label={count > 0 ? `${formatCount(count)} ${translate('InCollection')}` : translate('AddToMyCollection')}
    disabled={count > 0}
    onPress={openAddToCollection}
  />
)

function ManageCopiesButton({ copies }: Copies) {
  const { textPrimary } = useThemeColors()
  return (
    copies.count > 0 && (
      <TextLink
        icon={<EditDarkIcon width={16} height={16} color={textPrimary} />}
        label={translate('manageYourCopies')}
        onPress={copies.openCollectionDetails}
      />
    )
  )
}

type PillProps = Omit<PressableProps, 'style' | 'children'> & {
  label: string
  icon?: ComponentType<IconProps>
  isPrimary?: boolean
  isBusy?: boolean
}

function Pill({ label, icon: Icon, isPrimary, isBusy, ...props }: PillProps) {
  const colors = useThemeColors()
  const textColor = isPrimary ? 'textPrimaryInverse' : 'secondaryContrastText'
  return (
    <Pressable
      role="button"
      aria-label={label}
      aria-busy={isBusy}
      {...props}
      style={({ pressed }) => [
        row,
        {
          justifyContent: 'center',
          minHeight: 44,
          paddingHorizontal: 16,
          borderRadius: 24,
          opacity: pressed ? 0.6 : 1,
          backgroundColor: isPrimary ? colors.primaryMain : colors.secondaryMain,
        },
      ]}
    >
      {isBusy ? (
        <ActivityIndicator size="small" color={colors[textColor]} aria-hidden />
      ) : (
        <>
          {Icon && <Icon width={18} height={18} color={colors[textColor]} />}
          <Text variant="F400S16" color={textColor} textAlign="center" flexShrink={1}>
            {label}
          </Text>
        </>
      )}
    </Pressable>
  )
}
