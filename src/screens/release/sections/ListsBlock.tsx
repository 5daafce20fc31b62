import { TextLink } from '@/components/buttons/TextLink'
import { Text } from '@/components/primitives/Text'
import { SectionBox, useTopBorder } from '@/components/release/SectionBox'
import { UserListRow, type UserListNode } from '@/components/release/UserListRow'
import { openScreen } from '@/components/routing/navigate'
import { ROUTES } from '@/constants/routes'
import { translate } from '@/i18n/translate'
import { nounFor, seeAll } from '@/utils/counted'
import { formatCount } from '@/utils/formatCount'
import { nodesOf } from '@/utils/nodesOf'
import { Section, type SectionFrame } from './Section'

const SHOWN = 3

type ListsBlockProps = {
  lists: { totalCount: number; edges: readonly ({ node: UserListNode | null } | null)[] } | null | undefined
  /** What is on the lists. */
  record: { id: number; title: string }
  type: 'release' | 'masterRelease'
  Frame?: SectionFrame
}

const Box: SectionFrame = (props) => (
  <Section>
    <SectionBox {...props} standsOut />
  </Section>
)

/** The first of the users' lists that hold a record; nothing when there are none. */
export function ListsBlock({ lists, record, type, Frame = Box }: ListsBlockProps) {
  const topBorder = useTopBorder()
  if (!lists?.totalCount) return null
  const { totalCount } = lists
  const nodes = nodesOf(lists)
  const openAll = () =>
    openScreen(ROUTES.RELEASE_LISTS, { albumID: record.id, albumName: record.title, type })
  return (
    <Frame title={translate('Lists')}>
      <Text variant="F400P14lh20" style={{ padding: 12 }}>
        {translate('AppearsOn')} <Text fontWeight="700">{formatCount(totalCount)}</Text>{' '}
        {nounFor(totalCount, 'list')}
      </Text>
      {nodes.slice(0, SHOWN).map((node) => (
        <UserListRow key={node.vellomiId} list={node} style={{ paddingHorizontal: 12 }} />
      ))}
      {nodes.length > 0 && (
        <TextLink label={seeAll(totalCount, 'lists')} onPress={openAll} style={topBorder} />
      )}
    </Frame>
  )
}
