import { View } from 'react-native'
import { TextLink } from '@/components/buttons/TextLink'
import { Text } from '@/components/primitives/Text'
import { openScreen } from '@/components/routing/navigate'
import { openArtist } from '@/components/routing/openPage'
import { ROUTES } from '@/constants/routes'
import { translate } from '@/i18n/translate'
import { AccountIcon, GroupIcon2 } from '@/icons'
import type { RelatedArtist } from '@/state/records'
import { useDebouncedOpen } from '../shared/useDebouncedOpen'
import { MemberRow } from './MemberRow'
import { firstRelated } from './relatedArtists'

type RelatedTabProps = { title: string; type: 'members' | 'groups'; entries: readonly RelatedArtist[] }

/** The first members of a group, or the first groups of a person. */
export function RelatedTab({ title, type, entries }: RelatedTabProps) {
  const isOfMembers = type === 'members'
  const { current, past } = firstRelated(entries, type)
  // A member called "Unknown Artist" has no page; a group of any name has one.
  const open = useDebouncedOpen((entry: RelatedArtist) => openArtist(isOfMembers ? entry : entry.id))
  const openAll = useDebouncedOpen(() =>
    openScreen(ROUTES.GROUP_ARTIST_LIST, { title, totalMembers: entries, type }),
  )

  const section = (heading: string, rows: readonly RelatedArtist[]) =>
    rows.length > 0 && (
      <View>
        <Text
          role="heading"
          aria-label={isOfMembers ? heading : `${heading} Heading`}
          variant="F500S16"
          marginBottom="s"
        >
          {heading}
        </Text>
        {rows.map((entry, index) => (
          <MemberRow
            key={index}
            entry={entry}
            size={90}
            Icon={isOfMembers ? AccountIcon : GroupIcon2}
            onPress={open}
          />
        ))}
      </View>
    )

  return (
    <View style={{ gap: 12, padding: 16, paddingBottom: 8 }}>
      {section(translate('Current'), current)}
      {section(translate('Past'), past)}
      <TextLink label={isOfMembers ? translate('ViewAllMembers') : 'View all groups'} onPress={openAll} />
    </View>
  )
}
