import { useEffect, useState } from 'react'
import { Pressable, View } from 'react-native'
import { StarRating } from '@/components/forms/StarRating'
import { useCartIcon } from '@/components/headers/CartButton'
import { CommonHeader } from '@/components/headers/CommonHeader'
import { useOrientation } from '@/components/hooks/useOrientation'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { CommonImage } from '@/components/images/CommonImage'
import { TabScrollView } from '@/components/lists/TabScrollView'
import { Page } from '@/components/loading/Page'
import { useLoaded } from '@/components/loading/useLoaded'
import { HTMLBlock } from '@/components/markup/HTMLBlock'
import { showErrorMessage } from '@/components/notices/flashMessages'
import { TAB_ROLE } from '@/components/primitives/TAB_ROLE'
import { Text } from '@/components/primitives/Text'
import { AuthInteractionGuard } from '@/components/routing/AuthInteractionGuard'
import { useRouteParams } from '@/components/routing/navigate'
import { Images } from '@/constants/images'
import { ROUTES } from '@/constants/routes'
import { translate } from '@/i18n/translate'
import { DefaultProfileIcon } from '@/icons'
import { getSellerPolicy } from '@/state/actions/account'
import { useAppDispatch } from '@/state/hooks'
import type { SellerSummary } from '@/state/records'
import { nounFor } from '@/utils/counted'
import { formatRenderHTML } from '@/utils/textFunctions'
import { formatCount } from '@/utils/formatCount'
import { joined } from '@/utils/joined'
import { Heading, ShippingMethods } from './ShippingMethods'

const TABS = ['Shipping', 'SellerTerms'] as const
type Tab = (typeof TABS)[number]

/** Where and how the seller of a listing ships, and the seller's terms of sale. */
export function ShippingAndSellerTerms() {
  const { release, seller = {}, ships_from } = useRouteParams(ROUTES.SHIPPINGANDSELLERTERMS).itemDetails
  const dispatch = useAppDispatch()
  const colors = useThemeColors()
  const [tab, setTab] = useState<Tab>('Shipping')
  const isTurned = useOrientation() === 'LANDSCAPE'
  const inset = isTurned ? 56 : 16

  const policies = useLoaded(String(seller.id), async () => {
    const reply = await dispatch(getSellerPolicy(seller.id ?? ''))
    if (!reply) throw new Error('The shipping policies could not be loaded.')
    return reply.policies ?? []
  })
  useEffect(() => {
    if (policies.hasFailed) showErrorMessage()
  }, [policies.hasFailed])

  const header = (
    <CommonHeader
      titleText={[release.title, release.artist].filter(Boolean).join(' - ')}
      mainWrapperStyle={isTurned && { paddingHorizontal: inset }}
      {...useCartIcon()}
    />
  )

  return (
    <AuthInteractionGuard>
      <Page header={header}>
        <TabScrollView>
          <View style={{ gap: 16, paddingHorizontal: inset, paddingTop: 16 }}>
            <SellerBlock seller={seller} />
            <Tabs selected={tab} onSelect={setTab} />
          </View>
          {tab === 'Shipping' ? (
            <ShippingMethods shipsFrom={ships_from} policies={policies} inset={inset} />
          ) : (
            <View style={{ gap: 8, paddingHorizontal: inset, paddingVertical: 16 }}>
              <Heading text={translate('SellerTerms')} />
              <HTMLBlock
                html={formatRenderHTML(seller.shipping_html ?? '')
                  ?.map((piece) => `<p>${piece}</p>`)
                  .join('')}
                linkStyle={{ color: colors.textSecondary }}
              />
            </View>
          )}
        </TabScrollView>
      </Page>
    </AuthInteractionGuard>
  )
}

function SellerBlock({ seller: { username, avatar_url, stats } }: { seller: Partial<SellerSummary> }) {
  const colors = useThemeColors()
  return (
    <View style={{ alignItems: 'center', gap: 6 }}>
      {avatar_url ? (
        <View accessible role="img" aria-label={joined(' ', username, translate('Profile'))}>
          <CommonImage
            source={avatar_url}
            defaultSource={Images.common_user}
            resizeMode="cover"
            style={{ width: 48, height: 48, borderRadius: 24 }}
          />
        </View>
      ) : (
        <DefaultProfileIcon width={32} height={32} color={colors.textPrimary} />
      )}
      <Text variant="F500S18" accessibilityRole="header">
        {username}
      </Text>
      {stats && (
        <>
          <View aria-hidden>
            <StarRating readOnly rating={stats.stars} maxStars={5} starSize={20} />
          </View>
          <Text variant="F400S14" color="textSecondary" textAlign="center">
            <Text variant="F700S14">{stats.rating ?? 0}%</Text> {translate('from')}{' '}
            <Text variant="F700S14">{formatCount(stats.total ?? 0)}</Text>{' '}
            {nounFor(stats.total ?? 0, 'rating')}
          </Text>
        </>
      )}
    </View>
  )
}

function Tabs({ selected, onSelect }: { selected: Tab; onSelect: (tab: Tab) => void }) {
  const colors = useThemeColors()
  return (
    <View
      role="tablist"
      style={{ flexDirection: 'row', borderRadius: 24, backgroundColor: colors.defaultHoverFill }}
    >
      {TABS.map((tab) => (
        <Pressable
          key={tab}
          role={TAB_ROLE}
          aria-selected={tab === selected}
          onPress={() => onSelect(tab)}
          style={[
            { flex: 1, minHeight: 44, padding: 8, justifyContent: 'center', borderRadius: 24 },
            tab === selected && { backgroundColor: colors.textPrimary },
          ]}
        >
          <Text
            variant="F500S14"
            color={tab === selected ? 'textPrimaryInverse' : 'textPrimary'}
            textAlign="center"
          >
            {translate(tab)}
          </Text>
        </Pressable>
      ))}
    </View>
  )
}
