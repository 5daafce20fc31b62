import type { ReactNode } from 'react'
import { View, type ImageRequireSource } from 'react-native'
import { useFontScale } from '@/components/hooks/useFontScale'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { CommonImage } from '@/components/images/CommonImage'
import { Text } from '@/components/primitives/Text'
import { Images } from '@/constants/images'
import { translate } from '@/i18n/translate'
import { AngleRightIcon, MediaIcon } from '@/icons'
import type { ListedRelease } from '@/state/records'
import { joined } from '@/utils/joined'

export type ReleaseFacts = Partial<
  Pick<ListedRelease, 'thumbnail' | 'title' | 'artist' | 'format' | 'year' | 'label' | 'catalog_number'>
> & {
  country?: string
  placeholder?: ImageRequireSource
  /** Whether "Format - " stands before the format. */
  showsFormatLabel?: boolean
}

type Extras = {
  hasArrow?: boolean
  isTitleHeading?: boolean
  /** Shown beside the title. */
  badge?: ReactNode
  /** In italics below the format. */
  remark?: string
  /** Shown in place of a missing year, whose line is otherwise left out. */
  noYear?: string
  /** Between the label and the catalogue number. */
  dash?: string
  /** After how many lines each text is cut off. */
  lines?: number
}

/** If the badge leaves the title less width than this (at the normal text size), it moves below the title. */
const LEAST_TITLE = 80

/** The cover and the facts of a release on sale; a listing's `release` can be spread into it. Empty lines are left out. */
export function ReleaseLines({
  thumbnail,
  title,
  artist,
  format,
  year,
  country,
  label,
  catalog_number,
  placeholder = Images.DefaultRelease,
  showsFormatLabel = true,
  hasArrow,
  isTitleHeading,
  badge,
  remark,
  noYear,
  dash = '-',
  lines = 2,
}: ReleaseFacts & Extras) {
  const colors = useThemeColors()
  const fontScale = useFontScale()
  const shownYear = Number(year) > 0 ? year : noYear
  const released = shownYear ? `${translate('Released')}: ${shownYear}` : ''
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center', gap: 12 }}>
      <CommonImage
        source={thumbnail}
        defaultSource={placeholder}
        resizeMode="cover"
        style={{ width: 80, height: 80, borderRadius: 4, alignSelf: 'flex-start' }}
      />
      <View style={{ flex: 1, gap: 4 }}>
        <View
          style={{ flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 8, rowGap: 4 }}
        >
          <Text
            variant="F400S14"
            color="textPrimary"
            numberOfLines={lines}
            flexGrow={1}
            flexBasis={LEAST_TITLE * fontScale}
            maxWidth="100%"
            accessibilityRole={isTitleHeading ? 'header' : undefined}
          >
            {title}
          </Text>
          {badge}
        </View>
        <Line lines={lines} text={artist} />
        {!!format && (
          <View style={{ flexDirection: 'row', alignItems: 'center', gap: 4 }}>
            <MediaIcon width={12} height={12} color={colors.textSecondary} />
            <Line lines={lines} text={showsFormatLabel ? `${translate('Format')} - ${format}` : format} />
          </View>
        )}
        {!!remark && (
          <Text variant="textSecondarySmall" numberOfLines={1} style={{ fontStyle: 'italic' }}>
            {remark}
          </Text>
        )}
        <Line lines={lines} text={joined(' • ', released, country)} />
        <Line lines={lines} text={joined(` ${dash} `, label, catalog_number)} />
      </View>
      {hasArrow && <AngleRightIcon width={16} height={16} color={colors.textSecondary} />}
    </View>
  )
}

const Line = ({ text, lines }: { text?: string; lines: number }) =>
  text ? (
    <Text variant="textSecondarySmall" numberOfLines={lines} flexShrink={1}>
      {text}
    </Text>
  ) : null
