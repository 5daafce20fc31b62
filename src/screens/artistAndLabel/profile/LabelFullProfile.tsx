import { useToast } from '@/components/notices/useToast'
import { DatabaseId } from '@/components/release/DatabaseId'
import { useRouteParams } from '@/components/routing/navigate'
import { openLabel } from '@/components/routing/openPage'
import { ROUTES } from '@/constants/routes'
import { translate } from '@/i18n/translate'
import type { PageLink } from '@/state/records'
import { Block, FirstTen, LinkRow, NameChip, PlainText, ProfilePage } from './profileBlocks'
import { profileLinks } from './profileLinks'

const chipOf = (label: PageLink) => (
  <NameChip key={label.resource_url} name={label.name} onPress={() => openLabel(label)} />
)

/** All that the record of a label tells. */
export function LabelFullProfile() {
  const { labelData } = useRouteParams(ROUTES.LABEL_FULL_PROFILE)
  const { id, parent_label, sublabels, contact_info, urls } = labelData
  const { toast, showToast } = useToast(3000)
  const links = profileLinks(urls ?? []).filter(({ text }) => text)
  return (
    <ProfilePage record={labelData} toast={toast}>
      {parent_label && (
        <Block title={translate('ParentLabel')} variant="F700S18">
          {chipOf(parent_label)}
        </Block>
      )}
      {!!sublabels?.length && (
        <Block title={translate('SubLabels')} variant="F700S18">
          <FirstTen rows={sublabels.map(chipOf)} moreLabel={translate('ShowMore')} />
        </Block>
      )}
      {!!contact_info && (
        <Block title={translate('ContactInfoSmall')} variant="F700S18">
          <PlainText text={contact_info} />
        </Block>
      )}
      <DatabaseId id={id} prefix="l" showToast={showToast} headingVariant="F700S18" />
      {links.length > 0 && (
        <Block title={translate('Links')} variant="F700S18" gap={0}>
          <FirstTen
            rows={links.map((link, index) => (
              <LinkRow key={index} {...link} />
            ))}
            moreLabel={translate('ShowMore')}
          />
        </Block>
      )}
    </ProfilePage>
  )
}
