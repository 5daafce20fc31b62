import { useCartIcon } from '@/components/headers/CartButton'
import { CommonHeader } from '@/components/headers/CommonHeader'
import { openScreen, useRouteParams } from '@/components/routing/navigate'
import { ROUTES } from '@/constants/routes'
import { Currency, WantlistQueryDocument } from '@/core/graphqlDocuments'
import { translate } from '@/i18n/translate'
import { askService } from '@/mirror/askService'
import { joined } from '@/utils/joined'
import { entryPage } from './publicEntry'
import { PublicReleases, type ListKind, type PageRequest } from './PublicReleases'
import { wantlistSectionRules, wantlistYear } from './publicSections'

type Field = keyof typeof wantlistSectionRules

const wantlist: ListKind<Field> = {
  holds: 'wants',
  sectionRules: wantlistSectionRules,
  menu: {
    entries: ['collection', 'wantlist'],
    titles: { addToCollection: translate('AddToMyCollection'), addToWantlist: translate('AddMyWantlist') },
  },
  card: ({ released, country, label, catno }) => ({
    yearLine: joined(' • ', wantlistYear(released), country),
    labelLine: joined(' – ', label, catno),
    wraps: true,
  }),
}

async function getPublicWantlistData(username: string, toCurrency: Currency, request: PageRequest<Field>) {
  const { data, error } = await askService(WantlistQueryDocument, { ...request, username, toCurrency })
  return entryPage(data?.user?.wantlist, error, request.after)
}

export function PublicWantlist() {
  const { username, curr_abbr } = useRouteParams(ROUTES.PUBLIC_WANTLIST).userInfo
  const cart = useCartIcon()
  // The service refuses the whole query for a currency that it does not know.
  const currency = Object.values(Currency).find((code) => code === curr_abbr?.trim()) ?? 'USD'
  return (
    <PublicReleases
      kind={wantlist}
      owner={username}
      subject={`${username} ${currency}`}
      loadPage={(request) => getPublicWantlistData(username, currency, request)}
      header={
        <CommonHeader
          titleText={`${translate('WantlistBy')} ${username}`}
          {...cart}
          firstIconClick={() => openScreen(ROUTES.CART_LANDING)}
        />
      }
    />
  )
}
