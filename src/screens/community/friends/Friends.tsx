import { useRef, useState } from 'react'
import { Pressable, View } from 'react-native'
import { PillBar } from '@/components/filters/PillBar'
import { optionName, type SortOption } from '@/components/filters/sortOptions'
import { useCartIcon } from '@/components/headers/CartButton'
import { CommonHeader } from '@/components/headers/CommonHeader'
import { useSignedInName } from '@/components/hooks/useSignedInName'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { CommonCountHeader } from '@/components/lists/CommonCountHeader'
import { PagedList } from '@/components/lists/PagedList'
import { Page } from '@/components/loading/Page'
import { useAfterClosing } from '@/components/notices/useAfterClosing'
import { TAB_ROLE } from '@/components/primitives/TAB_ROLE'
import { Text } from '@/components/primitives/Text'
import { AuthInteractionGuard } from '@/components/routing/AuthInteractionGuard'
import { openScreen } from '@/components/routing/navigate'
import type { SheetHandle } from '@/components/sheets/Sheet'
import { PINNED_TEXT_GROWTH } from '@/constants/layout'
import { ROUTES } from '@/constants/routes'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { translate } from '@/i18n/translate'
import { GroupIcon, PlusCircleIcon } from '@/icons'
import type { Activity } from '@/state/records'
import { counted } from '@/utils/counted'
import { EmptyNote } from '../common/EmptyNote'
import { InstantSortSheet } from '../common/InstantSortSheet'
import { FindUserDialog } from './FindUserDialog'
import { ActivityRow, FriendRow } from './FriendRows'
import { activitySections, friendSections, type FriendSort } from './friendSections'
import { nameOf, useActivity, useFriends } from './useFriendLists'

const TITLE = 'Friends'

const tabs = [
  { name: 'Activity', label: 'RecentActivity', event: AnalyticsGeneralEventKey.FRIENDS_CLICK_RECENT },
  { name: 'Friends', label: 'FriendsList', event: AnalyticsGeneralEventKey.FRIENDS_CLICK_LIST },
] as const

type TabName = (typeof tabs)[number]['name']

const sortBy: SortOption<FriendSort['by']>[] = [
  { id: 1, name: 'Name', value: 'name', isSelected: true },
  { id: 2, name: 'Date Added', value: 'added', isSelected: false },
]

/** From A to Z, and from the newest friend to the oldest. */
const usualOrder = { name: 'asc', added: 'desc' } as const

/** What the user's friends have done of late, and who they are. */
export function Friends() {
  const userName = useSignedInName()
  return (
    <AuthInteractionGuard>
      {userName ? <FriendsOf key={userName} userName={userName} /> : <Page title={TITLE}>{null}</Page>}
    </AuthInteractionGuard>
  )
}

function FriendsOf({ userName }: { userName: string }) {
  const cart = useCartIcon()
  const [tab, setTab] = useState<TabName>('Activity')
  const friends = useFriends(userName, tab === 'Friends')
  const activity = useActivity(userName)
  const [sort, setSort] = useState<FriendSort>({ by: 'name', order: usualOrder.name })
  const [isSearching, setSearching] = useState(false)
  const afterClosing = useAfterClosing()
  const sortSheet = useRef<SheetHandle>(null)

  const openFound = (found: string) => {
    setSearching(false)
    afterClosing(() => openScreen(ROUTES.PUBLIC_PROFILE, { userName: found }))
  }
  const findUser = () => {
    void logEvent(AnalyticsGeneralEventKey.FRIENDS_CLICK_ADD)
    setSearching(true)
  }
  const sortPill = {
    name: optionName(sortBy, sort.by),
    onPress: () => sortSheet.current?.open(),
  }

  return (
    <Page
      header={
        <CommonHeader
          titleText={TITLE}
          {...cart}
          SecondIconLogo={AddIcon}
          secondIconLabel={translate('AddToFriends')}
          secondIconClick={findUser}
        />
      }
    >
      <PillBar
        sort={tab === 'Friends' ? sortPill : undefined}
        style={{ paddingHorizontal: 16, paddingVertical: 12 }}
      >
        <Tabs selected={tab} onSelect={setTab} />
      </PillBar>
      {tab === 'Activity' ? (
        <PagedList
          key="activity"
          list={activity}
          keyOf={activityKey}
          sections={activitySections}
          renderItem={(item) => <ActivityRow activity={item} />}
          empty={
            <EmptyNote Icon={GroupIcon} title={translate('NoRecentFriend')} text={translate('AddPeople')} />
          }
          contentContainerStyle={sides}
        />
      ) : (
        <>
          {!!friends.total && (
            <CommonCountHeader
              header={counted(friends.total, 'Friend')}
              wrapperStyle={[sides, { paddingBottom: 8 }]}
            />
          )}
          <PagedList
            key={`${sort.by} ${sort.order}`}
            list={friends}
            keyOf={nameOf}
            sections={(items) => friendSections(items, sort)}
            renderItem={(friend) => <FriendRow friend={friend} />}
            empty={
              <EmptyNote
                Icon={GroupIcon}
                title={translate('ConnectWithThe')}
                text={translate('AddPeopleTo')}
              />
            }
            contentContainerStyle={sides}
          />
        </>
      )}
      <InstantSortSheet
        ref={sortSheet}
        sortBy={sortBy}
        sort={sort}
        onChoose={({ by, order }) => {
          sortSheet.current?.close()
          setSort({ by, order: by === sort.by ? order : usualOrder[by] })
        }}
      />
      {isSearching && <FindUserDialog onFound={openFound} onClose={() => setSearching(false)} />}
    </Page>
  )
}

const sides = { paddingHorizontal: 16 }

const activityKey = ({ user, type, release, date }: Activity) =>
  `${user?.username} ${type} ${release?.id} ${date}`

const AddIcon = ({ color }: { color?: string }) => <PlusCircleIcon width={20} height={20} color={color} />

function Tabs({ selected, onSelect }: { selected: TabName; onSelect: (tab: TabName) => void }) {
  const colors = useThemeColors()
  return (
    <View role="tablist" style={{ flexDirection: 'row', flexWrap: 'wrap', flexShrink: 1 }}>
      {tabs.map(({ name, label, event }) => (
        <Pressable
          key={name}
          role={TAB_ROLE}
          aria-selected={name === selected}
          hitSlop={{ top: 4, bottom: 4 }}
          onPress={() => {
            void logEvent(event)
            onSelect(name)
          }}
          style={{
            minHeight: 36,
            justifyContent: 'center',
            paddingHorizontal: 12,
            borderRadius: 18,
            backgroundColor: name === selected ? colors.defaultHoverFill : undefined,
          }}
        >
          <Text
            variant={name === selected ? 'F700S14' : 'F400S14'}
            maxFontSizeMultiplier={PINNED_TEXT_GROWTH}
            color="textPrimary"
          >
            {translate(label)}
          </Text>
        </Pressable>
      ))}
    </View>
  )
}
