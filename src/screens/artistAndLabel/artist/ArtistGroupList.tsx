import { useState } from 'react'
import { Keyboard, View } from 'react-native'
import { SearchInput } from '@/components/forms/SearchInput'
import { useCartIcon } from '@/components/headers/CartButton'
import { CommonHeader } from '@/components/headers/CommonHeader'
import { CommonCountHeader } from '@/components/lists/CommonCountHeader'
import { SectionBand } from '@/components/lists/SectionBand'
import { TabScrollView } from '@/components/lists/TabScrollView'
import { Page } from '@/components/loading/Page'
import { Text } from '@/components/primitives/Text'
import { useRouteParams } from '@/components/routing/navigate'
import { openArtist } from '@/components/routing/openPage'
import { ROUTES } from '@/constants/routes'
import { translate } from '@/i18n/translate'
import { GroupIcon2 } from '@/icons'
import type { RelatedArtist } from '@/state/records'
import { counted } from '@/utils/counted'
import { MemberRow } from './MemberRow'
import { currentAndPast } from './relatedArtists'

/** All members of a group, or all groups of a person. */
export function ArtistGroupList() {
  const { title, totalMembers, type } = useRouteParams(ROUTES.GROUP_ARTIST_LIST)
  const [search, setSearch] = useState<string>()
  const { current, past } = currentAndPast(
    search === undefined ? totalMembers : totalMembers.filter((entry) => entry?.name?.includes(search)),
  )

  const header = (
    <CommonHeader {...useCartIcon()} firstIconBadge={undefined}>
      <Text role="heading" variant="F500S18" numberOfLines={2} flex={1}>
        {title} <Text color="textSecondary">— {type}</Text>
      </Text>
    </CommonHeader>
  )
  return (
    <Page header={header}>
      <View style={{ gap: 12, padding: 16, paddingBottom: 12 }}>
        <SearchInput
          value={search}
          placeholder={`Search ${type}`}
          accessibilityLabel={`Search ${type}`}
          onChangeText={setSearch}
          clearSearchString={() => setSearch(undefined)}
        />
        <CommonCountHeader header={counted(totalMembers.length, type === 'members' ? 'member' : 'group')} />
      </View>
      <TabScrollView
        showsVerticalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        onScrollBeginDrag={Keyboard.dismiss}
      >
        <Band title={translate('Current')} entries={current} />
        <Band title={translate('Past')} entries={past} />
        {current.length + past.length === 0 && (
          <Text variant="F400S16" color="textSecondary" textAlign="center" padding="l">
            {translate('NoVersionsFound')}
          </Text>
        )}
      </TabScrollView>
    </Page>
  )
}

function Band({ title, entries }: { title: string; entries: readonly RelatedArtist[] }) {
  if (entries.length === 0) return null
  return (
    <>
      <SectionBand title={title} variant="F500S14" style={{ paddingHorizontal: 16, paddingVertical: 10 }} />
      <View style={{ paddingHorizontal: 16, paddingVertical: 8 }}>
        {entries.map((entry, index) => (
          <MemberRow key={index} entry={entry} size={64} Icon={GroupIcon2} onPress={openArtist} />
        ))}
      </View>
    </>
  )
}
