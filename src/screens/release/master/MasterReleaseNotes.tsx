import { TabScrollView } from '@/components/lists/TabScrollView'
import { Page } from '@/components/loading/Page'
import { AccessibleFootnotes } from '@/components/markup/AccessibleFootnotes'
import { customMarkupToHTML } from '@/components/markup/customMarkupToHTML'
import { HTMLBlock } from '@/components/markup/HTMLBlock'
import { useToast } from '@/components/notices/useToast'
import { DatabaseId } from '@/components/release/DatabaseId'
import { useRouteParams } from '@/components/routing/navigate'
import { ROUTES } from '@/constants/routes'
import { translate } from '@/i18n/translate'
import { ArtistsBlock, Block, Fact } from '../sections/detailBlocks'

/** A master's artists, whole notes, year, number of versions and id, all as its page hands them over. */
export function MasterReleaseNotes() {
  const { source, data, versions } = useRouteParams(ROUTES.MASTER_RELEASE_NOTES)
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
        {!!data.year && (
          <Block title={translate('FirstReleased')}>
            <Fact text={data.year} />
          </Block>
        )}
        {!!versions && (
          <Block title={translate('Versions')}>
            <Fact text={versions} />
          </Block>
        )}
        <DatabaseId id={data.id} prefix="m" showToast={showToast} />
      </TabScrollView>
      {toast}
    </Page>
  )
}
