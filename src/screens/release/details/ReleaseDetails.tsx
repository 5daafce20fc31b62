import { Pressable, View } from 'react-native'
import { ReportButton } from '@/components/buttons/ReportButton'
import { Arrow } from '@/components/buttons/TextLink'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { CommonImage } from '@/components/images/CommonImage'
import { TabScrollView } from '@/components/lists/TabScrollView'
import { Page } from '@/components/loading/Page'
import { AccessibleFootnotes } from '@/components/markup/AccessibleFootnotes'
import { HTMLBlock } from '@/components/markup/HTMLBlock'
import { showErrorMessage } from '@/components/notices/flashMessages'
import { useToast } from '@/components/notices/useToast'
import { longPressProps } from '@/components/primitives/accessibilityProps'
import { Text } from '@/components/primitives/Text'
import { DatabaseId } from '@/components/release/DatabaseId'
import { useCardFrame } from '@/components/release/useCardFrame'
import { useRouteParams } from '@/components/routing/navigate'
import { openLabel } from '@/components/routing/openPage'
import { findCountryByCode } from '@/constants/countryFlags'
import { Images } from '@/constants/images'
import { ROUTES } from '@/constants/routes'
import { translate } from '@/i18n/translate'
import { links } from '@/platform/links'
import { settings } from '@/platform/settings'
import type { LabelCredit, Release } from '@/state/records'
import { copyToClipboard } from '@/utils/copyToClipboard'
import { joined } from '@/utils/joined'
import { formatRenderHTML } from '@/utils/textFunctions'
import { ArtistsBlock, Block, Fact, useDetailCard } from '../sections/detailBlocks'
import { row } from '../sections/Section'
import { useReleaseRecord } from './useReleaseRecord'

/** All that the catalogue knows of a release, but for tracks and credits. */
export function ReleaseDetails() {
  const loaded = useReleaseRecord(useRouteParams(ROUTES.RELEASE_DETAILS))
  const waitingTitle = loaded.isLoading ? translate('Loading') : undefined
  return (
    <Page loaded={loaded} title={loaded.data ? joined(' ', loaded.data.title, 'details') : waitingTitle}>
      {(release) => <Details release={release} />}
    </Page>
  )
}

function Details({ release }: { release: Release }) {
  const colors = useThemeColors()
  const card = useDetailCard()
  const { toast, showToast } = useToast(3000)
  const { id, artists, released, country, labels, series, companies, identifiers } = release
  const notes = release.notes_html || release.notes
  const year = /^\d{4}/.exec(released ?? '')?.[0]

  const copy = async (text: string) =>
    (await copyToClipboard(text)) ? showToast(translate('Copied')) : showErrorMessage()
  const report = () => links.open(`${settings.webHost}/sell/item/${id}?report`).catch(() => {})

  return (
    <>
      <View style={{ flex: 1 }}>
        <TabScrollView contentContainerStyle={{ gap: 24, padding: 16 }}>
          <ArtistsBlock artists={artists} />
          {!!notes && (
            <Block title={translate('Notes')}>
              <HTMLBlock
                variant="body"
                html={formatRenderHTML(notes)
                  ?.map((paragraph) => `<p>${paragraph}</p>`)
                  .join('')}
                linkStyle={{ color: colors.primaryMain, backgroundColor: colors.backgroundBackground2 }}
              />
              <AccessibleFootnotes htmlContent={notes} />
            </Block>
          )}
          <Block title="Release year">
            <Fact text={year} otherwise="No release date available" />
          </Block>
          <Block title="Country">
            <Fact text={findCountryByCode(country)?.name ?? country} otherwise="No country specified" />
          </Block>
          <Block title={translate('Label')}>
            {labels?.length ? (
              labels.map((label, index) => <LabelCard key={index} label={label} hasCaption />)
            ) : (
              <LabelCard hasCaption />
            )}
          </Block>
          {!!series?.length && (
            <Block title="Series">
              {series.map((entry, index) => (
                <LabelCard key={index} label={entry} />
              ))}
            </Block>
          )}
          {!!companies?.length && (
            <Block title="Companies">
              {companies.map((company, index) => (
                <Pressable key={index} role="button" onPress={() => openLabel(company)} style={card}>
                  <Captioned caption={company.entity_type_name} text={company.name} />
                  <Arrow points="right" color={colors.grey6C6B68} />
                </Pressable>
              ))}
            </Block>
          )}
          {!!identifiers?.length && (
            <Block title="Barcode and other identifiers">
              {identifiers.map(({ type, description, value }, index) => (
                <Pressable
                  key={index}
                  {...longPressProps(() => void copy(String(value)))}
                  accessibilityHint="Press and hold to copy"
                  style={card}
                >
                  <Captioned caption={joined(' ', type, description && `(${description})`)} text={value} />
                </Pressable>
              ))}
            </Block>
          )}
          <DatabaseId id={id} showToast={showToast} />
        </TabScrollView>
        {toast}
      </View>
      <ReportButton label={translate('Reportitem')} onPress={() => void report()} />
    </>
  )
}

const Captioned = ({ caption, text }: { caption?: string; text?: string }) => (
  <View style={{ flexGrow: 1, flexShrink: 1 }}>
    {!!caption && <Text variant="F400S14lh20">{caption}</Text>}
    <Text variant="F400P14lh20">{text}</Text>
  </View>
)

/** A label or a series with the release's number in it; without one, the card says so. */
function LabelCard({ label, hasCaption }: { label?: LabelCredit; hasCaption?: boolean }) {
  const frame = useCardFrame()
  return (
    <View style={[frame, { paddingHorizontal: 12, paddingBottom: 12 }]}>
      <Pressable
        role="button"
        disabled={!label}
        onPress={() => openLabel(label)}
        style={[row, { minHeight: 48 }]}
      >
        <CommonImage
          source={label?.thumbnail_url}
          defaultSource={Images.DefaultLabel}
          style={{ width: 24, height: 24, borderRadius: 2 }}
        />
        <Text variant="F400S16" flex={1}>
          {label?.name ?? 'Not On Label'}
        </Text>
      </Pressable>
      <Captioned caption={hasCaption ? 'Catalog numbers' : undefined} text={label ? label.catno : 'None'} />
    </View>
  )
}
