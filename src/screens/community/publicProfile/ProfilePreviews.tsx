import { useEffect, useState } from 'react'
import { Pressable, View } from 'react-native'
import { HeaderAngleRight } from '@/components/headers/HeaderAngleRight'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { useWhenChanged } from '@/components/hooks/useWhenChanged'
import { CommonImage } from '@/components/images/CommonImage'
import { HTMLBlock } from '@/components/markup/HTMLBlock'
import { Text } from '@/components/primitives/Text'
import { useCardFrame } from '@/components/release/useCardFrame'
import { actOrOfferSignIn } from '@/components/routing/actOrOfferSignIn'
import { openScreen } from '@/components/routing/navigate'
import { openRelease } from '@/components/routing/openPage'
import { ROUTES } from '@/constants/routes'
import { AnalyticsGeneralEventKey as Events } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { ownMarks } from '@/state/ownMarks'
import type { CollectionRelease, Contribution, Listing, PublicProfile, UserList, Want } from '@/state/records'
import { openUserList } from '../common/openUserList'
import { PrivateMarker } from '@/components/release/PrivateMarker'
import { formatCount } from '@/utils/formatCount'
import {
  getUserPublicCollection,
  getUserPublicContribution,
  getUserPublicForSale,
  getUserPublicLists,
  getUserPublicWantlist,
  type Loader,
} from './PublicProfileAPI'

const SHOWN = 3

/**
 * Undefined until the reply comes, and after a failure. It is loaded again when the `count` in the profile changes, and for
 * each new `round`.
 */
function usePreview<Body>(load: Loader<Body>, userName: string, count: number | false, round = 0) {
  const [body, setBody] = useState<Body>()
  useEffect(() => {
    if (count) void load(userName, setBody)
  }, [load, userName, count, round])
  return count ? body : undefined
}

/** The first few of what a user sells, owns and wants, and of their contributions and lists. */
export function ProfilePreviews({ profile }: { profile: PublicProfile }) {
  const userName = profile.username
  const wantlist = usePreview(
    getUserPublicWantlist,
    userName,
    profile.public_wantlist && profile.num_wantlist,
  )
  const collection = usePreview(
    getUserPublicCollection,
    userName,
    profile.public_collection && profile.num_collection,
  )
  // What the user has bought here is no longer for sale. The count may not tell, since the seller may have listed another copy.
  const [round, setRound] = useState(0)
  useWhenChanged('market', () => setRound(round + 1))
  const forSale = usePreview(getUserPublicForSale, userName, profile.num_for_sale, round)
  const lists = usePreview(getUserPublicLists, userName, profile.num_lists)
  const contributionData = usePreview(getUserPublicContribution, userName, profile.releases_contributed)
  // The page of all contributions opens with these records, maybe much later. Asking for their marks here lets it tell
  // which changes are newer.
  contributionData?.contributions.forEach((release) => ownMarks(release, release.id))

  return (
    <>
      <Preview
        title="For sale"
        entries={forSale?.listings}
        total={forSale?.pagination?.items}
        rowOf={listingRow}
        onOpen={() => {
          void logEvent(Events.PROFILE_CLICK_INVENTORY)
          actOrOfferSignIn(() => openScreen(ROUTES.SELLER_INVENTORY, { seller: profile }))
        }}
        onOpenEntry={(item) => {
          void logEvent(Events.PROFILE_CLICK_INVENTORY_ITEM)
          actOrOfferSignIn(() => openScreen(ROUTES.RELEASE_MARKETPLACE_LISTING, { item }))
        }}
      />
      <Preview
        title="Collection"
        entries={collection?.releases}
        total={collection?.pagination?.items}
        rowOf={keptRow}
        onOpen={() => {
          void logEvent(Events.PROFILE_CLICK_COLLECTION)
          openScreen(ROUTES.PUBLIC_COLLECTION, { userInfo: profile })
        }}
        onOpenEntry={({ id }) => {
          void logEvent(Events.PROFILE_CLICK_COLLECTION_ITEM)
          openRelease(id)
        }}
      />
      <Preview
        title="Wantlist"
        entries={wantlist?.wants}
        total={wantlist?.pagination?.items}
        rowOf={keptRow}
        onOpen={() => {
          void logEvent(Events.PROFILE_CLICK_WANTLIST)
          openScreen(ROUTES.PUBLIC_WANTLIST, { userInfo: profile })
        }}
        onOpenEntry={({ id }) => {
          void logEvent(Events.PROFILE_CLICK_WANTLIST_ITEM)
          openRelease(id)
        }}
      />
      {contributionData && (
        <Preview
          title="Contributions"
          entries={contributionData.contributions}
          total={contributionData.pagination?.items}
          rowOf={contributionRow}
          onOpen={() => {
            void logEvent(Events.PROFILE_CLICK_CONTRIBUTIONS)
            openScreen(ROUTES.PUBLIC_CONTRIBUTION, { contributionData, userName })
          }}
          onOpenEntry={(release) => {
            void logEvent(Events.PROFILE_CLICK_CONTRIBUTIONS_ITEM)
            openRelease(release)
          }}
        />
      )}
      {!!lists?.lists?.length && <Lists lists={lists.lists} userName={userName} />}
    </>
  )
}

type Row = { image?: string; title?: string; formats?: string; artist?: string; price?: string }

const namesOf = (formats?: readonly { name?: string }[]) => formats?.map(({ name }) => name).join('')

const listingRow = ({ release, original_price }: Listing): Row => ({
  image: release?.thumbnail,
  title: release?.title,
  formats: release?.format,
  artist: release?.artist,
  price: original_price?.formatted,
})

const keptRow = ({ basic_information: release }: Want | CollectionRelease): Row => ({
  image: release?.cover_image,
  title: release?.title,
  formats: namesOf(release?.formats),
  artist: release?.artists?.[0]?.name,
})

const contributionRow = ({ thumb, title, formats, artists_sort }: Contribution): Row => ({
  image: thumb,
  title,
  formats: namesOf(formats),
  artist: artists_sort,
})

type PreviewProps<Entry> = {
  title: string
  entries: readonly Entry[] | undefined
  total: number | undefined
  rowOf: (entry: Entry) => Row
  onOpen: () => void
  onOpenEntry: (entry: Entry) => void
}

function Preview<Entry>({ title, entries, total = 0, rowOf, onOpen, onOpenEntry }: PreviewProps<Entry>) {
  if (!entries?.length) return null
  const more = total - SHOWN
  return (
    <View>
      <HeaderAngleRight headerText={title} onPress={onOpen} />
      {entries.slice(0, SHOWN).map((entry, index) => (
        <PreviewRow key={index} {...rowOf(entry)} onPress={() => onOpenEntry(entry)} />
      ))}
      {more > SHOWN && <Text variant="F400S14" paddingTop="xs">{`+${formatCount(more)} more`}</Text>}
    </View>
  )
}

function PreviewRow({ image, title, formats, artist, price, onPress }: Row & { onPress: () => void }) {
  const colors = useThemeColors()
  return (
    <Pressable
      role="button"
      onPress={onPress}
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        gap: 12,
        minHeight: 56,
        paddingVertical: 8,
        borderTopWidth: 1,
        borderColor: colors.borderLight,
      }}
    >
      {!!image && <CommonImage source={image} style={{ width: 48, height: 48 }} />}
      <View style={{ flex: 1, gap: 4 }}>
        <Text variant="F400S14" color="textPrimary" numberOfLines={1}>
          {title} <Text color="textSecondary">{formats}</Text>
        </Text>
        {!!artist && <Text variant="textSecondarySmall">{artist}</Text>}
      </View>
      {!!price && (
        <Text
          variant="F700S12"
          color="lockedBlack"
          style={{ padding: 4, borderRadius: 2, backgroundColor: colors.yellow400 }}
        >
          {price}
        </Text>
      )}
    </Pressable>
  )
}

function Lists({ lists, userName }: { lists: readonly UserList[]; userName: string }) {
  const frame = useCardFrame()
  const openAll = () => {
    void logEvent(Events.LIST_CLICK_USER, { username: userName })
    openScreen(ROUTES.USER_LISTS, { userName })
  }
  return (
    <View>
      <HeaderAngleRight headerText="Lists" onPress={openAll} />
      {lists.slice(0, SHOWN).map((list) => (
        <Pressable
          key={list.id}
          role="button"
          onPress={() => openUserList(list)}
          style={[frame, { gap: 4, minHeight: 44, padding: 12, marginBottom: 8 }]}
        >
          <Text variant="F500S14">{list.name}</Text>
          {!!list.description_html && (
            <HTMLBlock
              html={list.description}
              variant="F400S14lh20"
              color="textSecondary"
              maxLines={2}
              withoutLinks
            />
          )}
          {!list.public && <PrivateMarker />}
        </Pressable>
      ))}
    </View>
  )
}
