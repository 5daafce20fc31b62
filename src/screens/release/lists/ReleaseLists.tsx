import { useState } from 'react'
import { View } from 'react-native'
import { PillButton } from '@/components/buttons/PillButton'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { CommonCountHeader } from '@/components/lists/CommonCountHeader'
import { PagedList } from '@/components/lists/PagedList'
import { SectionBand } from '@/components/lists/SectionBand'
import { Page } from '@/components/loading/Page'
import { useKeptRows } from '@/components/loading/useKeptRows'
import { usePagedList } from '@/components/loading/usePagedList'
import { useCardFrame } from '@/components/release/useCardFrame'
import { UserListRow, type UserListNode } from '@/components/release/UserListRow'
import { userListSections } from '@/components/release/userListSections'
import { useRouteParams } from '@/components/routing/navigate'
import { ROUTES } from '@/constants/routes'
import { translate } from '@/i18n/translate'
import { ArrowRightNewIcon } from '@/icons'
import { counted } from '@/utils/counted'
import { parseVellomiId } from '@/utils/parseVellomiId'
import { kinds, loadLists, type Direction } from './loadLists'

const arrangeListDataHandler = (lists: readonly UserListNode[]) =>
  userListSections(lists, ({ created }) => created)

const keyOf = ({ vellomiId }: UserListNode) => vellomiId

/** The users' lists that hold a release, master, artist or label, by their age. */
export function ReleaseLists() {
  const { albumID, albumName, type } = useRouteParams(ROUTES.RELEASE_LISTS)
  const colors = useThemeColors()
  const frame = useCardFrame()
  const [chosen, setChosen] = useState<Direction>()
  const isAscending = chosen !== 'DESC'
  const list = useKeptRows(
    usePagedList<UserListNode>(`${type} ${albumID} ${chosen}`, (after) =>
      loadLists(type, parseVellomiId(albumID), chosen, after),
    ),
  )

  const updateSortOrder = () => setChosen(isAscending ? 'DESC' : 'ASC')

  return (
    <Page hasCart title={`Lists for ${albumName}`}>
      <View style={{ gap: 12, paddingHorizontal: 16, paddingTop: 12, paddingBottom: 8 }}>
        {kinds[type].hasOrder && (
          <PillButton
            text={translate('LastUpdated')}
            accessibilityLabel={`${translate('LastUpdated')}, ${translate(isAscending ? 'ascending' : 'descending')}`}
            onPress={updateSortOrder}
            style={{ alignSelf: 'flex-end', minHeight: 36, marginHorizontal: 0 }}
          >
            <View style={{ transform: [{ rotate: isAscending ? '-90deg' : '90deg' }] }}>
              <ArrowRightNewIcon width={16} height={16} color={colors.textPrimary} />
            </View>
          </PillButton>
        )}
        {list.total !== undefined && <CommonCountHeader header={counted(list.total, 'list')} />}
      </View>
      <PagedList
        list={list}
        keyOf={keyOf}
        sections={arrangeListDataHandler}
        contentContainerStyle={{ paddingHorizontal: 16 }}
        renderHeading={(title) => (
          <SectionBand title={title} radius={8} style={{ marginTop: 12, marginBottom: 8, padding: 12 }} />
        )}
        renderItem={(node, { title }) => {
          const dateFormat = title === translate('Older') ? 'MMM DD YYYY, HH:mm' : 'MMM DD, HH:mm'
          return (
            <UserListRow
              list={node}
              dateFormat={dateFormat}
              olderDateFormat={dateFormat}
              descriptionLines={3}
              saysMe={false}
              style={[frame, { borderTopWidth: frame.borderWidth, paddingHorizontal: 12, marginBottom: 8 }]}
            />
          )
        }}
      />
    </Page>
  )
}
