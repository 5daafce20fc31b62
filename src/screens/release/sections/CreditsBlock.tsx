import { View } from 'react-native'
import { TextLink } from '@/components/buttons/TextLink'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { sectionRows, type SectionRow } from '@/components/lists/sectionRows'
import { Text } from '@/components/primitives/Text'
import { openScreen } from '@/components/routing/navigate'
import { openArtist } from '@/components/routing/openPage'
import { ROUTES } from '@/constants/routes'
import { translate } from '@/i18n/translate'
import { DocumentIcon } from '@/icons'
import type { ArtistCredit, Release } from '@/state/records'
import { seeAll } from '@/utils/counted'
import { ArtistCreditCard } from './cardsIndex'

const SHOWN = 10

/** Credits grouped by role, in the order in which the roles first occur. */
export const creditRows = (credits: readonly ArtistCredit[]) => sectionRows(credits, ({ role }) => role ?? '')

/** A role's heading or an artist's card. */
export function CreditRow({ row }: { row: SectionRow<ArtistCredit> }) {
  const { backgroundBackground1 } = useThemeColors()
  if (row.kind === 'item')
    return <ArtistCreditCard artist={row.item} index={row.index} onPress={() => openArtist(row.item)} />
  return (
    <Text
      role="heading"
      variant="F500S14"
      style={{
        padding: 12,
        borderTopLeftRadius: 4,
        borderTopRightRadius: 4,
        backgroundColor: backgroundBackground1,
      }}
    >
      {row.title}
    </Text>
  )
}

/** The first credits of a release, with the way to all of them. */
export function CreditsBlock({ release }: { release: Release | null | undefined }) {
  const colors = useThemeColors()
  const credits = release?.extraartists ?? []
  if (!release || credits.length === 0) {
    return (
      <View style={{ alignItems: 'center', gap: 12, padding: 32 }}>
        <View style={{ padding: 16, borderRadius: 40, backgroundColor: colors.borderLight }}>
          <DocumentIcon width={24} height={24} color={colors.textPrimary} />
        </View>
        <Text variant="F400P14lh20">{translate('NoCreditsAvailable')}</Text>
      </View>
    )
  }
  return (
    <View style={{ padding: 8 }}>
      {creditRows(credits.slice(0, SHOWN)).map((row, index) => (
        <CreditRow key={index} row={row} />
      ))}
      {credits.length > SHOWN && (
        <TextLink
          label={seeAll(credits.length, 'credits')}
          onPress={() => openScreen(ROUTES.RELEASE_CREDITS, { releaseId: release.id })}
        />
      )}
    </View>
  )
}
