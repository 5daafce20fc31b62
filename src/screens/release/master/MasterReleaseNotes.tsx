import { TabScrollView } from '@/components/lists/TabScrollView'
import { ErrorNotice } from '@/components/loading/ErrorNotice'
import { Page } from '@/components/loading/Page'
import { useLoaded } from '@/components/loading/useLoaded'
import { AccessibleFootnotes } from '@/components/markup/AccessibleFootnotes'
import { customMarkupToHTML } from '@/components/markup/customMarkupToHTML'
import { HTMLBlock } from '@/components/markup/HTMLBlock'
import { useToast } from '@/components/notices/useToast'
import { DatabaseId } from '@/components/release/DatabaseId'
import { useRouteParams } from '@/components/routing/navigate'
import { ROUTES } from '@/constants/routes'
import { translate } from '@/i18n/translate'
import { getServiceRecord } from '@/state/api/releaseRequests'
import type { Release } from '@/state/records'
import { ArtistsBlock, Block, Fact } from '../sections/detailBlocks'
import { formatCount } from '@/utils/formatCount'
import { loadVersions, notesOf } from './useMasterReleaseData'

/** A master's artists, whole notes, year, number of versions and id. What its page did not have yet is loaded here. */
export function MasterReleaseNotes() {
  const given = useRouteParams(ROUTES.MASTER_RELEASE_NOTES)
  const { data } = given
  const notes = useLoaded(`${data.id}`, async () => {
    if (given.source || !data.main_release_url) return given.source ?? null
    return notesOf(data, await getServiceRecord<Release>(data.main_release_url)) ?? null
  })
  const count = useLoaded(
    `${data.id}`,
    async () => given.versions || ((await loadVersions(data.id))?.pagination?.items ?? 0),
  )
  const source = given.source ?? notes.data
  const versions = given.versions || count.data
  const { toast, showToast } = useToast(3000)
  return (
    <Page hasCart>
      <TabScrollView contentContainerStyle={{ gap: 24, padding: 16, paddingTop: 20 }}>
        <ArtistsBlock artists={data.artists} />
        {!!source?.html && (
          <Block title={translate('Notes')}>
            <HTMLBlock variant="body" html={customMarkupToHTML(source.html)} />
            <AccessibleFootnotes htmlContent={source.html} />
          </Block>
        )}
        {notes.hasFailed && <ErrorNotice message="The notes could not be loaded." onRetry={notes.retry} />}
        {!!data.year && (
          <Block title={translate('FirstReleased')}>
            <Fact text={data.year} />
          </Block>
        )}
        {!!versions && (
          <Block title={translate('Versions')}>
            <Fact text={formatCount(versions)} />
          </Block>
        )}
        {count.hasFailed && <ErrorNotice message="The versions could not be loaded." onRetry={count.retry} />}
        <DatabaseId id={data.id} prefix="m" showToast={showToast} />
      </TabScrollView>
      {toast}
    </Page>
  )
}
