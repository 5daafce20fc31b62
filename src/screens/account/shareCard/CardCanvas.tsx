import type { ReactNode, Ref } from 'react'
import { Image, StyleSheet, View } from 'react-native'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { Text, type TextProps } from '@/components/primitives/Text'
import { Images } from '@/constants/images'
import type { CollectionItemsData } from '@/core/graphqlDocuments'
import { translate } from '@/i18n/translate'
import { DefaultProfileIcon } from '@/icons'
import { formatCurrency } from '@/mirror/sanitizers'
import type { CollectionValue, UserProfile } from '@/state/records'
import { lightColors } from '@/theme/colors'
import { formatCount } from '@/utils/formatCount'
import { formatDate } from '@/utils/formatDate'
import { CARD_SIZE, cardColors, textures, type CardLook } from './cardLook'
import { CardPicture } from './CardPicture'

export type CardContent = {
  getUserProfileSuccess: Partial<UserProfile>
  userCollectionMedianData: CollectionValue | null
  collectionItems: CollectionItemsData | undefined
}

type CardCanvasProps = CardContent & {
  ref: Ref<View>
  look: CardLook
  /** Must stay the same function: a browser's image loads anew for each new one. */
  onPictureLoaded: () => void
}

const MARGIN = 47

/** The card at the size of the picture that is captured from it. The user never sees it. */
export function CardCanvas({ ref, look, onPictureLoaded, ...content }: CardCanvasProps) {
  const { getUserProfileSuccess: profile, userCollectionMedianData: value, collectionItems } = content
  const colors = useThemeColors()
  const { ground, text } = cardColors[look.color] ?? cardColors[0]
  const color = text ?? colors.primaryMainInverse
  const line = { backgroundColor: look.isDark ? colors.borderLight : lightColors.black }
  const divider = <View style={[line, { height: 4 }]} />
  const edges = collectionItems?.user?.collectionItems?.edges
  const registered = formatDate(profile.registered, 'YYYY')

  const write = (size: number, children: ReactNode, props?: TextProps) => (
    <Text allowFontScaling={false} fontSize={size} {...props} style={[{ color }, props?.style]}>
      {children}
    </Text>
  )
  const band = (children?: ReactNode) => (
    <View style={styles.band}>
      <Image
        source={(textures.find(({ name }) => name === look.texture) ?? textures[0]).card}
        resizeMode="cover"
        tintColor={look.isDark ? lightColors.white : lightColors.black}
        onLoad={onPictureLoaded}
        style={styles.texture}
      />
      {children}
    </View>
  )
  const scaleLine = <View style={{ flex: 1, height: 4.5, opacity: 0.3, backgroundColor: color }} />

  return (
    <View aria-hidden importantForAccessibility="no-hide-descendants" style={styles.holder}>
      <View ref={ref} collapsable={false} style={[styles.card, { backgroundColor: ground }]}>
        {band()}
        {divider}
        <View style={{ flexDirection: 'row' }}>
          <View style={{ padding: MARGIN }}>
            {profile.avatar_url ? (
              <View
                style={{
                  padding: 4,
                  borderRadius: 174,
                  backgroundColor: look.isDark ? colors.white : colors.primaryMain,
                }}
              >
                <CardPicture
                  source={profile.avatar_url}
                  defaultSource={Images.common_user}
                  resizeMode="cover"
                  onLoadEnd={onPictureLoaded}
                  style={styles.avatar}
                />
              </View>
            ) : (
              <View style={[styles.avatar, { borderWidth: 2, borderColor: colors.borderLight }]}>
                <DefaultProfileIcon width={53} height={53} color={color} />
              </View>
            )}
          </View>
          <View style={[line, { width: 4 }]} />
          <View style={{ flex: 1 }}>
            <View style={{ flex: 1, justifyContent: 'center', gap: 12, paddingHorizontal: MARGIN }}>
              {write(70, profile.username, { ...bold, numberOfLines: 2 })}
              {!!registered && write(40, `${translate('MemberSince')} ${registered}`)}
            </View>
            {divider}
            <View style={{ padding: MARGIN }}>
              {write(
                40,
                <>
                  <Text {...bold}>{`${translate('CollectionSize')}  `}</Text>
                  {formatCount(profile.num_collection ?? 0)}
                </>,
              )}
            </View>
          </View>
        </View>
        {divider}
        <View style={styles.block}>
          {write(50, translate('RecentlyAddedToCollection'), bold)}
          <View style={{ flexDirection: 'row', gap: 23, height: 313 }}>
            {collectionItems &&
              [0, 1, 2].map((place) => (
                <CardPicture
                  key={place}
                  source={edges?.[place]?.node?.release?.images?.edges?.[0]?.node?.thumbnail?.sourceUrl}
                  defaultSource={Images.DefaultRelease}
                  resizeMode="cover"
                  onLoadEnd={onPictureLoaded}
                  style={{ width: 313, height: 313, borderRadius: 15 }}
                />
              ))}
          </View>
        </View>
        {divider}
        <View style={styles.block}>
          {write(50, translate('EstimatedCollectionValue'), bold)}
          {value?.minimum ? (
            <View style={{ gap: 12 }}>
              <View style={styles.scale}>
                {write(40, translate('Min'), faint)}
                {scaleLine}
                {write(40, translate('Median'), faint)}
                {scaleLine}
                {write(40, translate('Max'), faint)}
              </View>
              <View style={styles.scale}>
                {write(46, formatCurrency(value.minimum), { ...bold, flex: 1 })}
                {write(46, formatCurrency(value.median || '$0.00'), {
                  ...bold,
                  flex: 1,
                  textAlign: 'center',
                })}
                {write(46, formatCurrency(value.maximum || '$0.00'), {
                  ...bold,
                  flex: 1,
                  textAlign: 'right',
                })}
              </View>
            </View>
          ) : null}
        </View>
        {divider}
        {band(
          <CardPicture
            source={look.isDark ? Images.VellomiLogo : Images.VellomiBlackLogo}
            onLoadEnd={onPictureLoaded}
            style={{ width: 600, height: 85 }}
          />,
        )}
      </View>
    </View>
  )
}

const bold = { fontWeight: '700' } as const
const faint = { style: { opacity: 0.5 } }

const styles = StyleSheet.create({
  // It stays at the origin: a browser loads no pictures far off the screen.
  holder: { position: 'absolute', inset: 0, opacity: 0, overflow: 'hidden', pointerEvents: 'none' },
  card: { ...CARD_SIZE, borderRadius: 75, overflow: 'hidden' },
  band: { flex: 1, alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
  texture: { position: 'absolute', width: '100%', height: '100%' },
  avatar: { width: 340, height: 340, borderRadius: 170, alignItems: 'center', justifyContent: 'center' },
  block: { gap: 32, padding: MARGIN },
  scale: { flexDirection: 'row', alignItems: 'center', gap: 24 },
})
