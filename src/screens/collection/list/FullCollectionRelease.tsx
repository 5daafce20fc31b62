import { Pressable, StyleSheet, Text, View, type ImageStyle, type StyleProp } from 'react-native'
import { CommonImage } from '@/components/images/CommonImage'
import { formatPrice } from '@/utils/formatPrice'
import { Images } from '@/constants/images'
import { translate } from '@/i18n/translate'
import { ThreeDotHorizontalIcon } from '@/icons'
import type { CollectionRelease } from '@/mirror/schema'
import { darkColors, lightColors, type ColorSet } from '@/theme/colors'
import { lineHeight } from '@/theme/lineHeight'
import { useTheme } from '@/theme/ThemeProvider'
import { joined } from '@/utils/joined'
import { processFormats } from '@/utils/processFormats'
import { titleCase } from '@/utils/textFunctions'
import { isValueSort, salesValue, type ValueSort } from './addCollectionHeader'

export { processFormats }

type CardProps = {
  index: number
  item: CollectionRelease
  titleLines?: number
  onReleaseNav: () => void
}

type FullCollectionReleaseProps = CardProps & {
  /** 1 draws a card with all texts, 2 a large cover, 3 a small cover with its title. */
  numColumns?: number
  /** The list's sort label. */
  value?: string
  /** Of the card with all texts. */
  minHeight?: number
  onOpenMenu: () => void
  onPressLongPress: () => void
}

/** One copy in the collection list. */
export function FullCollectionRelease({
  numColumns = 1,
  titleLines = 1,
  value,
  minHeight,
  onOpenMenu,
  onPressLongPress,
  ...card
}: FullCollectionReleaseProps) {
  const texts = { ...card, titleLines }
  if (numColumns === 1) return <List {...texts} value={value} minHeight={minHeight} onOpenMenu={onOpenMenu} />
  return <Covers {...texts} isLarge={numColumns === 2} onLongPress={onPressLongPress} />
}

const COVER = 116
const LINE = 15
const PRICE_GAP = 6

/** The height of the texts below a title: the artist, two lines each of labels and formats, and the value sorted by. */
export const textsHeight = (sort: string) => 5 * LINE + (isValueSort(sort) ? PRICE_GAP + LINE : 0)

const namesOf = ({ primaryArtists }: CollectionRelease) =>
  primaryArtists.map(({ displayName }) => displayName)

function List({
  index,
  item,
  titleLines,
  value = '',
  minHeight = 0,
  onReleaseNav,
  onOpenMenu,
}: CardProps & Pick<FullCollectionReleaseProps, 'value' | 'minHeight' | 'onOpenMenu'>) {
  const { isDark } = useTheme()
  const styles = isDark ? darkStyles : lightStyles
  const labels = item.labels.slice(0, 3).map(({ displayName }) => displayName)
  const price = isValueSort(value) && valueLine(item, value)

  return (
    <View testID={`collection-release-card-${index}`} style={styles.card}>
      <Pressable
        role="button"
        testID={`collection-release-card-${index}-release`}
        onPress={onReleaseNav}
        style={[styles.row, { minHeight: Math.max(COVER, minHeight) }]}
      >
        <Cover item={item} style={styles.listCover} />
        <View style={styles.texts}>
          <Text numberOfLines={titleLines} style={styles.title}>
            {titleCase(item.title)}
          </Text>
          <Text numberOfLines={1} style={styles.text}>
            {namesOf(item).join(', ')}
          </Text>
          <Text numberOfLines={2} style={styles.text}>
            {joined(' ', item.released, joined(', ', ...labels))}
          </Text>
          <Text numberOfLines={2} style={styles.text}>
            {formatLine(item)}
          </Text>
          {price && (
            <Text numberOfLines={2} style={styles.price}>
              {price}
            </Text>
          )}
        </View>
      </Pressable>
      <Pressable
        role="button"
        aria-label={`${translate('ActionsMenu')}, ${item.title}`}
        testID="collection-release-menu"
        onPress={onOpenMenu}
        style={styles.menu}
      >
        <ThreeDotHorizontalIcon width={30} height={18} color={styles.menuIcon.color} />
      </Pressable>
    </View>
  )
}

function formatLine({ formats }: CollectionRelease) {
  const { names, descriptions, ffText } = processFormats(formats)
  return joined(', ', names, ffText) + (descriptions && ` (${descriptions})`)
}

function valueLine(release: CollectionRelease, sort: ValueSort) {
  const price = salesValue(release, sort)?.converted
  return price && `${sort}: ${formatPrice(price.amount, price.currency)}`
}

function Covers({
  index,
  item,
  titleLines,
  isLarge,
  onReleaseNav,
  onLongPress,
}: CardProps & { isLarge: boolean; onLongPress: () => void }) {
  const { isDark } = useTheme()
  const styles = isDark ? darkStyles : lightStyles
  return (
    <View testID={`collection-release-card-${index}`}>
      <Pressable
        role="button"
        aria-label={isLarge ? `${item.title}, ${namesOf(item).join(', ')}` : undefined}
        testID={`collection-release-card-${index}-release`}
        onPress={onReleaseNav}
        onLongPress={onLongPress}
        style={isLarge ? styles.largeCovers : styles.smallCovers}
      >
        <Cover item={item} style={styles.cover} isCropped={isLarge} />
        {!isLarge && (
          <>
            <Text numberOfLines={titleLines} style={styles.title}>
              {titleCase(item.title)}
            </Text>
            <Text numberOfLines={1} style={styles.text}>
              {namesOf(item).join(',')}
            </Text>
            <Text style={styles.text}>{/^\d{4}/.exec(item.released ?? '')?.[0] ?? ' '}</Text>
          </>
        )}
      </Pressable>
    </View>
  )
}

function Cover({
  item,
  style,
  isCropped,
}: {
  item: CollectionRelease
  style: StyleProp<ImageStyle>
  isCropped?: boolean
}) {
  return (
    <CommonImage
      source={item.images?.edges[0]?.node?.thumbnail?.sourceUrl}
      defaultSource={Images.DefaultLabel}
      resizeMode={isCropped ? 'cover' : 'contain'}
      style={style}
    />
  )
}

const makeStyles = (colors: ColorSet, borderWidth: number) =>
  StyleSheet.create({
    card: { borderWidth, borderColor: colors.borderLight, borderRadius: 4, marginBottom: 12 },
    row: { flexDirection: 'row' },
    listCover: { width: COVER, height: COVER, borderRadius: 2 },
    texts: { flex: 1, justifyContent: 'center', marginStart: 8, marginEnd: 40, paddingVertical: 6 },
    title: { fontSize: 14, fontWeight: '400', lineHeight: lineHeight(18), color: colors.textPrimary },
    text: { fontSize: 12, fontWeight: '400', lineHeight: lineHeight(LINE), color: colors.grey6C6B68 },
    price: {
      marginTop: PRICE_GAP,
      fontSize: 12,
      lineHeight: lineHeight(LINE),
      fontWeight: '700',
      color: colors.grey6C6B68,
    },
    menu: {
      position: 'absolute',
      end: 0,
      bottom: 25,
      width: 40,
      height: 50,
      alignItems: 'center',
      justifyContent: 'center',
    },
    menuIcon: { color: colors.greyE4E3DB },
    largeCovers: { padding: 1 },
    smallCovers: { paddingHorizontal: 6, paddingBottom: 12, gap: 4 },
    cover: { width: '100%', aspectRatio: 1, borderRadius: 2 },
  })

const lightStyles = makeStyles(lightColors, 1)
const darkStyles = makeStyles(darkColors, 0)
