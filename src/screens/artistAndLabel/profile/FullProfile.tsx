import { useToast } from '@/components/notices/useToast'
import { DatabaseId } from '@/components/release/DatabaseId'
import { useRouteParams } from '@/components/routing/navigate'
import { openArtist } from '@/components/routing/openPage'
import { ROUTES } from '@/constants/routes'
import { translate } from '@/i18n/translate'
import { Block, FirstTen, LinkRow, NameChip, PlainText, ProfilePage } from './profileBlocks'
import { profileLinks } from './profileLinks'

/** All that the record of an artist tells. */
export function FullProfile() {
  const { artistData } = useRouteParams(ROUTES.FULL_PROFILE)
  const { id, realname, namevariations, aliases, urls } = artistData
  const { toast, showToast } = useToast(3000)
  const links = profileLinks(urls ?? []).filter(({ url }) => url)
  return (
    <ProfilePage record={artistData} toast={toast}>
      {!!(realname || namevariations?.length || aliases?.length) && (
        <Block title={translate('Names')} variant="F700S18" gap={16}>
          {!!realname && (
            <Block title={translate('RealName')}>
              <PlainText text={realname} />
            </Block>
          )}
          {!!namevariations?.length && (
            <Block title={translate('Namevariation')}>
              <PlainText text={namevariations.join(', ')} />
            </Block>
          )}
          {!!aliases?.length && (
            <Block title={translate('Aliases')}>
              {aliases.map((alias, index) => (
                <NameChip key={index} name={alias.name} onPress={() => openArtist(alias)} />
              ))}
            </Block>
          )}
        </Block>
      )}
      <DatabaseId id={id} prefix="a" showToast={showToast} headingVariant="F700S18" hasIcon={false} />
      {links.length > 0 && (
        <Block title={translate('Links')} variant="F700S18" gap={0}>
          <FirstTen
            rows={links.map((link, index) => (
              <LinkRow key={index} {...link} />
            ))}
            moreLabel={translate('ShowAll')}
          />
        </Block>
      )}
    </ProfilePage>
  )
}
