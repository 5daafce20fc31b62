import { shareCollection } from '@/components/collection/shareCollection'
import { useCartIcon } from '@/components/headers/CartButton'
import { CommonHeader } from '@/components/headers/CommonHeader'
import { useOneAtATime } from '@/components/hooks/useOneAtATime'
import { showErrorMessage } from '@/components/notices/flashMessages'
import { useRouteParams } from '@/components/routing/navigate'
import { ROUTES } from '@/constants/routes'
import { PublicCollectionDocument } from '@/core/graphqlDocuments'
import { translate } from '@/i18n/translate'
import { ShareIcon } from '@/icons'
import { askService } from '@/mirror/askService'
import { joined } from '@/utils/joined'
import { entryPage } from './publicEntry'
import { PublicReleases, type ListKind, type PageRequest } from './PublicReleases'
import { collectionSectionRules } from './publicSections'

type Field = keyof typeof collectionSectionRules

const collection: ListKind<Field> = {
  holds: 'copies',
  sectionRules: collectionSectionRules,
  menu: {
    entries: ['wantlist', 'collection'],
    titles: { addToWantlist: translate('AddWantlist'), addToCollection: translate('AddToMyCollection') },
  },
  card: ({ released, country, label, catno }) => ({
    yearLine: joined(' • ', released ?? 'Country', country),
    labelLine: joined(' – ', label, catno),
  }),
  sortHint: translate('SortBy'),
}

async function getUserCollectionData(username: string, request: PageRequest<Field>) {
  const { data, error } = await askService(PublicCollectionDocument, { ...request, username, search: '' })
  return entryPage(data?.user?.collectionItems, error, request.after)
}

export function PublicCollection() {
  const { username } = useRouteParams(ROUTES.PUBLIC_COLLECTION).userInfo
  const cart = useCartIcon()
  const [share] = useOneAtATime(() =>
    shareCollection(username, 'Public Collection').catch(() => showErrorMessage()),
  )
  return (
    <PublicReleases
      kind={collection}
      owner={username}
      subject={username}
      loadPage={(request) => getUserCollectionData(username, request)}
      header={
        <CommonHeader
          titleText={`${translate('CollectionBy')} ${username}`}
          {...cart}
          SecondIconLogo={ShareIcon}
          secondIconLabel="Share Icon"
          secondIconClick={() => share()}
        />
      }
    />
  )
}
