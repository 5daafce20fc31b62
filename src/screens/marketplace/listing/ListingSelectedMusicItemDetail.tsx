import type { ReactNode } from 'react'
import { View } from 'react-native'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { Text } from '@/components/primitives/Text'
import { translate, type TranslationKey } from '@/i18n/translate'
import { MediaIcon, SleeveIcon } from '@/icons'
import type { Listing, Release } from '@/state/records'

type DetailProps = { listingItem: Listing; releaseData?: Pick<Release, 'country'> }

/** The format, year and grades of a copy for sale. */
export function ListingSelectedMusicItemDetail({ listingItem, releaseData }: DetailProps) {
  const { release, posted, condition, sleeve_condition } = listingItem
  const released = [Number(release.year) > 0 && release.year, releaseData?.country]
    .filter(Boolean)
    .join(' - ')
  return (
    <View style={{ gap: 8 }}>
      {!!release.format && (
        <Row label="Format">
          <Value text={release.format} />
        </Row>
      )}
      {!!posted && (
        <Row label="Released">
          <Value text={released} />
        </Row>
      )}
      {!!condition && (
        <Row label="Media">
          <Tag Icon={MediaIcon} grade={condition} />
        </Row>
      )}
      {!!sleeve_condition && (
        <Row label="Sleeve">
          <Tag Icon={SleeveIcon} grade={sleeve_condition} />
        </Row>
      )}
    </View>
  )
}

const Row = ({ label, children }: { label: TranslationKey; children: ReactNode }) => (
  <View style={{ flexDirection: 'row', alignItems: 'center', gap: 8 }}>
    <Text variant="F400S14" color="textSecondary" style={{ minWidth: 68 }}>
      {translate(label)}:
    </Text>
    {children}
  </View>
)

const Value = ({ text }: { text: string }) => (
  <Text variant="F400S14" color="textPrimary" flexShrink={1}>
    {text}
  </Text>
)

function Tag({ Icon, grade }: { Icon: typeof MediaIcon; grade: string }) {
  const colors = useThemeColors()
  return (
    <View
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        flexShrink: 1,
        gap: 6,
        maxWidth: 200,
        paddingHorizontal: 8,
        paddingVertical: 4,
        borderRadius: 4,
        backgroundColor: colors.backgroundBackground1,
      }}
    >
      <Icon width={14} height={14} color={colors.textPrimary} />
      <Value text={grade} />
    </View>
  )
}
