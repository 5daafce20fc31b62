import { useEffect, type ReactNode } from 'react'
import { Pressable, View } from 'react-native'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { CommonImage } from '@/components/images/CommonImage'
import { Text, type TextProps } from '@/components/primitives/Text'
import { ForSaleStrip } from '@/components/release/ForSaleStrip'
import { useCardFrame } from '@/components/release/useCardFrame'
import { useCopiesForSale } from '@/components/release/useCopiesForSale'
import { Images } from '@/constants/images'
import { logAppError } from '@/core/logAppError'
import { translate } from '@/i18n/translate'
import { CollectionIcon, ShoppingBagIcon, WantlistIcon } from '@/icons'
import type { SearchResult } from '@/state/records'
import { useOwnMarks } from '@/state/ownMarks'
import { joined } from '@/utils/joined'
import { splitArtistTitle } from '@/utils/textFunctions'
import {
  formateTruncate,
  formatYearCountry,
  freeFormText,
  generateDescription,
  getAccessibilityLabel,
  labelLines,
  ownCounts,
} from './resultTexts'

type SearchAlbumListProps = {
  albumData: SearchResult
  index: number
  albumClickHandler: (result: SearchResult) => void
  exploreAllVersionsHandler: () => void
  copiesForSaleHandler: () => void
}

const LINK_HEIGHT = 36
const COVER = 80
const MARGIN = 12
const square = { width: COVER, height: COVER, margin: MARGIN, marginEnd: 0 }

const pictures = {
  release: { placeholder: Images.DefaultRelease, style: square },
  master: { placeholder: Images.DefaultRelease, style: square },
  artist: { placeholder: Images.DefaultArtist, style: { ...square, borderRadius: 40 } },
  label: { placeholder: Images.DefaultLabel, style: { ...square, borderRadius: 8 } },
}
const otherPicture = { placeholder: Images.DefaultArtist, style: square }

/** One result of the search: a release, a master, an artist or a label. */
export function SearchAlbumList({ albumData: found, index, ...handlers }: SearchAlbumListProps) {
  const frame = useCardFrame()
  const { type, thumb } = found
  const marked =
    type === 'release' ? found.id : type === 'master' ? (`master ${found.id}` as const) : undefined
  const marks = useOwnMarks(found, marked, found.stats?.user)
  const albumData = { ...found, stats: { user: marks } }
  useEffect(() => {
    if (!type) logAppError(new Error('Album type is undefined or null'))
  }, [type])
  if (!type) return null

  const { placeholder, style } = pictures[type] ?? otherPicture
  const isMaster = type === 'master'
  return (
    <View style={[frame, { marginBottom: 12, overflow: 'hidden' }]}>
      <View>
        <View aria-hidden style={{ flexDirection: 'row' }}>
          <View style={[style, { overflow: 'hidden' }]}>
            <CommonImage
              source={/spacer\.gif\s*$/i.test(thumb) ? undefined : thumb}
              defaultSource={placeholder}
              resizeMode="cover"
              style={{ position: 'absolute', width: '100%', height: '100%' }}
            />
          </View>
          <View
            style={[
              { flex: 1, gap: 4, padding: MARGIN, justifyContent: 'center' },
              isMaster && { justifyContent: 'flex-start', paddingBottom: LINK_HEIGHT },
            ]}
          >
            <Lines result={albumData} />
          </View>
        </View>
        {/* Its label tells the same as the lines beneath it, in an order for listening. */}
        <Pressable
          role="button"
          aria-label={getAccessibilityLabel(albumData)}
          testID={`search-release-card-${index}`}
          onPress={() => handlers.albumClickHandler(albumData)}
          style={{ position: 'absolute', inset: 0, outlineOffset: -2 }}
        />
      </View>
      {isMaster && (
        // Over the card and not in it: a button inside a button is out of a screen reader's reach.
        <Pressable
          role="button"
          aria-label={joined(', ', translate('ExploreAllVersions'), found.title)}
          hitSlop={{ top: 8, right: 16 }}
          onPress={handlers.exploreAllVersionsHandler}
          style={{
            position: 'absolute',
            start: MARGIN + COVER,
            bottom: 0,
            justifyContent: 'center',
            minHeight: LINK_HEIGHT,
            paddingHorizontal: MARGIN,
          }}
        >
          <Grey numberOfLines={1} maxFontSizeMultiplier={1.6} textDecorationLine="underline">
            {translate('ExploreAllVersions')}
          </Grey>
        </Pressable>
      )}
      {type === 'release' && (
        <MarketplaceFooter id={albumData.id} title={found.title} onPress={handlers.copiesForSaleHandler} />
      )}
    </View>
  )
}

const Title = (props: TextProps) => (
  <Text variant="F400S14" color="textPrimary" numberOfLines={2} {...props} />
)
const Line = (props: TextProps) => <Text variant="F400S12" numberOfLines={1} {...props} />
const Grey = (props: TextProps) => <Text variant="F400S12" color="grey6C6B68" {...props} />

function Lines({ result }: { result: SearchResult }) {
  const { type, formats } = result
  if (type === 'artist' || type === 'label')
    return (
      <>
        <Title>{result.title}</Title>
        <MarkedLine result={result} text={translate(type === 'artist' ? 'Artist' : 'Label')} />
      </>
    )
  if (type !== 'master' && type !== 'release') return null

  const isRelease = type === 'release'
  const { artist, title } = splitArtistTitle(result.title ?? '')
  const descriptions = isRelease && generateDescription(formats)
  const freeText = isRelease && freeFormText(formats)
  const labels = labelLines(result)
  return (
    <>
      <Title>{title}</Title>
      <Line>
        {isRelease ? formateTruncate(formats) : 'All versions'} • <Grey>{artist}</Grey>
      </Line>
      {!!descriptions && <Line>{descriptions}</Line>}
      {!!freeText && <Line style={{ fontStyle: 'italic' }}>{freeText}</Line>}
      <MarkedLine result={result} text={formatYearCountry(result)} />
      {isRelease && <Grey numberOfLines={2}>{labels.first}</Grey>}
      {isRelease && !!labels.more && <Grey>{labels.more}</Grey>}
    </>
  )
}

/** With badges for what the user has and wants of the result. */
function MarkedLine({ result, text }: { result: SearchResult; text: string | undefined }) {
  const colors = useThemeColors()
  const { wanted, collected } = ownCounts(result)
  const badge = {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingHorizontal: 6,
    paddingVertical: 3,
    borderRadius: 4,
    borderWidth: 1,
  } as const
  return (
    <View style={{ flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8, rowGap: 4 }}>
      <Grey>{text}</Grey>
      {wanted > 0 && (
        <View
          style={[badge, { borderColor: colors.errorMain, backgroundColor: colors.alertErrorBackground }]}
        >
          <WantlistIcon width={14} height={14} color={colors.errorMain} />
        </View>
      )}
      {collected > 0 && (
        <View
          style={[badge, { borderColor: colors.successMain, backgroundColor: colors.alertSuccessBackground }]}
        >
          <CollectionIcon width={14} height={14} color={colors.successMain} />
          <Text variant="F500S10" color="green00800B">
            {collected}
          </Text>
        </View>
      )}
    </View>
  )
}

type MarketplaceFooterProps = { id: number; title: string | undefined; onPress: () => void }

/** After a failure there is none, so that the release does not look sold out. */
function MarketplaceFooter({ id, title, onPress }: MarketplaceFooterProps) {
  const colors = useThemeColors()
  const { copies, lowestPrice, isLoading } = useCopiesForSale(id)
  if (copies)
    return (
      <ForSaleStrip
        title={title}
        copies={copies}
        lowestPrice={lowestPrice}
        onPress={onPress}
        testID="search-release-marketplace-button"
      />
    )
  if (copies === 0)
    return (
      <PlainFooter label="No copies for sale" testID="search-release-marketplace-empty">
        <Grey>No copies for sale</Grey>
      </PlainFooter>
    )
  if (id && !isLoading) return null
  return (
    <PlainFooter label="Loading marketplace data" testID="search-release-marketplace-loading">
      <View style={{ width: 96, height: 10, borderRadius: 2, backgroundColor: colors.borderLight }} />
    </PlainFooter>
  )
}

function PlainFooter({ label, testID, children }: { label: string; testID: string; children: ReactNode }) {
  const colors = useThemeColors()
  return (
    <View
      accessible
      role="group"
      aria-label={label}
      testID={testID}
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        gap: 8,
        minHeight: 44,
        paddingHorizontal: 12,
        borderTopWidth: 1,
        borderColor: colors.borderLight,
      }}
    >
      <ShoppingBagIcon width={14} height={14} color={colors.grey6C6B68} />
      {children}
    </View>
  )
}
