import { Pressable, View } from 'react-native'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { useWhenChanged } from '@/components/hooks/useWhenChanged'
import { CommonImage } from '@/components/images/CommonImage'
import { CommonCountHeader } from '@/components/lists/CommonCountHeader'
import { PagedList } from '@/components/lists/PagedList'
import { restPage } from '@/components/loading/listPages'
import { Page } from '@/components/loading/Page'
import { usePagedList } from '@/components/loading/usePagedList'
import { HTMLBlock } from '@/components/markup/HTMLBlock'
import { Text } from '@/components/primitives/Text'
import { useRouteParams } from '@/components/routing/navigate'
import { ROUTES } from '@/constants/routes'
import { address } from '@/core/address'
import { logAppError } from '@/core/logAppError'
import { getAPIRequest } from '@/core/restClient'
import { translate } from '@/i18n/translate'
import { UserListIcon } from '@/icons'
import type { PagedReply as Reply, UserList } from '@/state/records'
import { counted } from '@/utils/counted'
import { formatDate } from '@/utils/formatDate'
import { openUserList } from '../common/openUserList'
import { PrivateMarker } from '@/components/release/PrivateMarker'
import { userListSections } from '@/components/release/userListSections'

const byChange = (lists: readonly UserList[]) => userListSections(lists, (list) => list.date_changed)

async function loadLists(userName: string, next?: string, rows = 0) {
  try {
    const path =
      next ?? address('/users/{userName}/lists', { userName, page: 1, per_page: Math.max(20, rows) })
    const { data } = await getAPIRequest<Reply<'lists', UserList>>(path)
    return restPage(data.lists, data.pagination)
  } catch (error) {
    logAppError(error, {
      fingerprint: 'UserLists|loadLists|getUserLists',
      additionalInfo: 'Error in fetching user lists',
    })
    throw error
  }
}

export function UserLists() {
  const { userName } = useRouteParams(ROUTES.USER_LISTS)
  const list = usePagedList<UserList>(userName, (next, rows) => loadLists(userName, next, rows))
  useWhenChanged('longReturn', list.renew)
  const total = list.total ?? 0

  return (
    <Page hasCart title={`Lists by ${userName}`}>
      {!list.isLoading && list.failed !== 'first' && (
        <CommonCountHeader header={counted(total, 'list')} wrapperStyle={{ padding: 16, paddingBottom: 8 }} />
      )}
      <PagedList
        list={list}
        keyOf={({ id }) => id}
        sections={byChange}
        renderItem={(item, { title }) => <ListRow list={item} showsYear={title === translate('Older')} />}
        empty={null}
        contentContainerStyle={{ paddingHorizontal: 16 }}
      />
    </Page>
  )
}

function ListRow({ list, showsYear }: { list: UserList; showsYear: boolean }) {
  const colors = useThemeColors()
  return (
    <Pressable
      role="button"
      onPress={() => openUserList(list)}
      style={{
        flexDirection: 'row',
        gap: 12,
        paddingVertical: 12,
        borderTopWidth: 1,
        borderColor: colors.borderLight,
      }}
    >
      {list.image_url ? (
        <CommonImage source={list.image_url} resizeMode="cover" style={tile} />
      ) : (
        <View
          style={[
            tile,
            { alignItems: 'center', justifyContent: 'center', backgroundColor: colors.backgroundBackground1 },
          ]}
        >
          <UserListIcon width={20} height={20} color={colors.textPrimary} />
        </View>
      )}
      <View style={{ flex: 1, gap: 6 }}>
        <View style={{ flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: 8 }}>
          <Text variant="F500S14" style={{ flexGrow: 1, flexBasis: 120, maxWidth: '100%' }}>
            {list.name}
          </Text>
          <Text variant="textSecondarySmall">
            {formatDate(list.date_added, showsYear ? 'MMM DD YYYY, HH:mm' : 'MMM DD, HH:mm')}
          </Text>
        </View>
        {!!list.description_html && (
          <HTMLBlock
            html={list.description_html}
            variant="F400S12"
            color="textSecondary"
            lineHeight={16}
            maxLines={12}
            withoutLinks
          />
        )}
        {!list.public && <PrivateMarker style={{ alignSelf: 'flex-end' }} />}
      </View>
    </Pressable>
  )
}

const tile = { width: 36, height: 36, borderRadius: 4 }
