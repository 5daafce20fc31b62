import { View, type ImageRequireSource } from 'react-native'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { CommonImage } from '@/components/images/CommonImage'
import { Text } from '@/components/primitives/Text'
import { Images } from '@/constants/images'
import { translate } from '@/i18n/translate'
import { AngleRightIcon, MediaIcon } from '@/icons'
import type { ListedRelease } from '@/state/records'

export type ReleaseFacts = Partial<
  Pick<ListedRelease, 'thumbnail' | 'title' | 'artist' | 'format' | 'year' | 'label' | 'catalog_number'>
> & {
  country?: string
  placeholder?: ImageRequireSource
  /** Whether "Format - " stands before the format. */
  namesFormat?: boolean
}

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
  namesFormat = true,
  hasArrow,
}: ReleaseFacts & { hasArrow?: boolean }) {
  const colors = useThemeColors()
  const released = Number(year) > 0 ? `${translate('Released')}: ${year}` : ''
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center', gap: 12 }}>
      <CommonImage
        source={thumbnail}
        defaultSource={placeholder}
        resizeMode="cover"
        style={{ width: 80, height: 80, borderRadius: 4, alignSelf: 'flex-start' }}
      />
      <View style={{ flex: 1, gap: 4 }}>
        <Text variant="F400S14" color="textPrimary" numberOfLines={2}>
          {title}
        </Text>
        <Line text={artist} />
        {!!format && (
          <View style={{ flexDirection: 'row', alignItems: 'center', gap: 4 }}>
            <MediaIcon width={12} height={12} color={colors.textSecondary} />
            <Line text={namesFormat ? `${translate('Format')} - ${format}` : format} />
          </View>
        )}
        <Line text={[released, country].filter(Boolean).join(' • ')} />
        <Line text={[label, catalog_number].filter(Boolean).join(' - ')} />
      </View>
      {hasArrow && <AngleRightIcon width={16} height={16} color={colors.textSecondary} />}
    </View>
  )
}

const Line = ({ text }: { text?: string }) =>
  text ? (
    <Text variant="textSecondarySmall" numberOfLines={2} flexShrink={1}>
      {text}
    </Text>
  ) : null
