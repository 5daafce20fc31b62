import { Pressable, View } from 'react-native'
import { PillButton } from '@/components/buttons/PillButton'
import { useFontScale } from '@/components/hooks/useFontScale'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { CommonImage } from '@/components/images/CommonImage'
import { Foldable } from '@/components/markup/Foldable'
import { Text, type TextProps } from '@/components/primitives/Text'
import { openScreen } from '@/components/routing/navigate'
import { Images } from '@/constants/images'
import { ROUTES } from '@/constants/routes'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { translate } from '@/i18n/translate'
import { CaretDownIcon, ShowLessIcon } from '@/icons'
import type { SearchResult } from '@/state/records'
import { formatCount } from '@/utils/formatCount'
import { capitalised, splitArtistTitle } from '@/utils/textFunctions'
import type { Decade } from './decades'

export const capitalizeTitle = (text?: string | null) => capitalised(text ?? '')

const Heading = (props: TextProps) => (
  <Text variant="F500S16" accessibilityRole="header" paddingVertical="s" marginBottom="xs" {...props} />
)

const chip = { marginHorizontal: 0 }

/** The styles of a genre: one row of them at first. */
export function StyleChips({ names }: { names: readonly string[] }) {
  const icon = { color: useThemeColors().textPrimary }
  // The chips grow as the fold does, so that it ends between two rows.
  const minHeight = 32 * useFontScale()
  if (names.length === 0) return null
  return (
    <View>
      <Heading>Styles ({names.length})</Heading>
      <Foldable
        height={35}
        more={{ label: translate('ShowAll'), icon: <CaretDownIcon {...icon} /> }}
        less={{ label: 'Show less', icon: <ShowLessIcon {...icon} /> }}
      >
        <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 8 }}>
          {names.map((name) => (
            <PillButton
              key={name}
              text={name}
              style={[chip, { minHeight }]}
              onPress={() => {
                void logEvent(AnalyticsGeneralEventKey.GENRE_CLICK_RELATED_STYLES)
                openScreen(ROUTES.STYLE_DETAILS, { item_name: name })
              }}
            />
          ))}
        </View>
      </Foldable>
    </View>
  )
}

export function RelatedGenre({ name }: { name: string }) {
  return (
    <View>
      <Heading>Related Genre</Heading>
      <PillButton
        text={name}
        style={chip}
        onPress={() => {
          void logEvent(AnalyticsGeneralEventKey.STYLE_CLICK_RELATED_GENRE)
          openScreen(ROUTES.GENRE_DETAILS, { item_name: name })
        }}
      />
    </View>
  )
}

export function MasterRow({ master, onPress }: { master: SearchResult; onPress: () => void }) {
  const { artist, title } = splitArtistTitle(master.title ?? '')
  return (
    <Pressable
      role="button"
      onPress={onPress}
      style={{ flexDirection: 'row', alignItems: 'center', gap: 12, marginBottom: 12 }}
    >
      <CommonImage
        source={typeof master.thumb === 'string' ? master.thumb : undefined}
        defaultSource={Images.DefaultRelease}
        resizeMode="cover"
        style={{ width: 96, height: 96 }}
      />
      <View style={{ flex: 1, gap: 4 }}>
        <Text variant="F400S14" color="textPrimary" numberOfLines={2}>
          {title}
        </Text>
        {[artist, Number(master.year) || '', capitalizeTitle(master.type)].map((line, index) => (
          <Text key={index} variant="F400S12" color="grey6C6B68" numberOfLines={1}>
            {line}
          </Text>
        ))}
      </View>
    </Pressable>
  )
}

/** The share of its row, in per cent, that the largest decade's bar fills. */
const LONGEST_BAR = 70

type DecadeBarsProps = { decades: readonly Decade[]; onPress: (decade: number) => void }

export function DecadeBars({ decades, onPress }: DecadeBarsProps) {
  const colors = useThemeColors()
  if (decades.length === 0) return null
  const largest = Math.max(1, ...decades.map(({ count }) => count))
  return (
    <View>
      <Heading>{translate('ExploreReleasesByDecade')}</Heading>
      {decades.map(({ decade, count }) => (
        <Pressable
          key={decade}
          role="button"
          onPress={() => onPress(decade)}
          style={{ flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 44 }}
        >
          <Text variant="F400S14" color="textPrimary" style={{ minWidth: 44 }}>
            {decade}s
          </Text>
          <View
            style={{
              width: `${(count * LONGEST_BAR) / largest}%`,
              minWidth: 4,
              height: 24,
              flexShrink: 1,
              borderRadius: 2,
              backgroundColor: colors.yellow400,
            }}
          />
          <Text variant="F400S12" color="grey6C6B68">
            {formatCount(count)}
          </Text>
        </Pressable>
      ))}
    </View>
  )
}
