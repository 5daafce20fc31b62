import { Pressable, View } from 'react-native'
import { useDebouncedCallback } from '@/components/hooks/useDebouncedCallback'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { CommonImage } from '@/components/images/CommonImage'
import { Text } from '@/components/primitives/Text'
import { openScreen } from '@/components/routing/navigate'
import { hasArtistPage, openArtist, openLabel } from '@/components/routing/openPage'
import { VellomiEntity } from '@/constants/entityTypes'
import { Images } from '@/constants/images'
import { ROUTES } from '@/constants/routes'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { translate } from '@/i18n/translate'
import type { AppleMusicTrack, ArtistCredit, Format, LabelCredit, Release } from '@/state/records'
import { joined } from '@/utils/joined'
import { ChipsRow, factLine, FactLink, FactRow } from '../sections/ChipsRow'
import { ImagesBlock } from '../sections/ImagesBlock'
import { NotesTeaser } from '../sections/NotesTeaser'
import { row } from '../sections/Section'
import { PlayButton } from './PlayButton'

type ReleaseSummaryProps = { release: Release; previews?: AppleMusicTrack[]; onPressTitle: () => void }

/** The top of the release page: pictures, title, artists, facts and the beginning of the notes. */
export function ReleaseSummary({ release, previews, onPressTitle }: ReleaseSummaryProps) {
  const colors = useThemeColors()
  const { id, title, formats, year, country, labels, genres, styles } = release
  const notes = release.notes_html || release.notes
  const log = (event: string) => (name: string) => void logEvent(event, { item_id: id, item_name: name })
  const handleLabelNavigation = useDebouncedCallback((label: LabelCredit) => {
    void logEvent(AnalyticsGeneralEventKey.RELEASE_CLICK_LABEL, { item_id: label.id })
    openLabel(label)
  }, 1000)

  return (
    <>
      <View style={{ backgroundColor: colors.commonBlack_statesMain }}>
        <ImagesBlock record={release} entity={VellomiEntity.Release} />
      </View>
      <View style={{ paddingHorizontal: 16, paddingVertical: 12 }}>
        <View style={[row, { alignItems: 'flex-start' }]}>
          <View style={{ flex: 1, alignItems: 'flex-start' }}>
            <Pressable role="button" onPress={onPressTitle} style={{ paddingVertical: 8, maxWidth: '100%' }}>
              <Text role="heading" selectable variant="F500S24" textDecorationLine="underline">
                {title}
              </Text>
            </Pressable>
            <Artists artists={release.artists ?? []} />
          </View>
          {!!previews?.length && <PlayButton release={release} previews={previews} />}
        </View>

        {!!formats?.length && (
          <FactRow label={translate('Format')}>
            <View style={factLine}>
              {formats.map((format, index) => (
                <FormatLine key={index} {...format} />
              ))}
            </View>
          </FactRow>
        )}
        {!!(year || country) && (
          <FactRow label={translate(year ? 'Released' : 'Country')}>
            <Text variant="F400P14lh20" style={factLine}>
              {joined(' - ', year, country)}
            </Text>
          </FactRow>
        )}
        {!!labels?.length && (
          <FactRow label={translate('Label')}>
            <ReleaseLabelList label={labels} handleLabelNavigation={handleLabelNavigation} />
          </FactRow>
        )}
        <ChipsRow
          kind="genre"
          isPlain
          names={genres}
          onOpen={log(AnalyticsGeneralEventKey.RELEASE_CLICK_GENRE)}
        />
        <ChipsRow
          kind="style"
          isPlain
          names={styles}
          onOpen={log(AnalyticsGeneralEventKey.RELEASE_CLICK_STYLE)}
        />
        {!!notes && (
          <Text variant="F400S14lh20" style={factLine}>
            {translate('Notes')}
          </Text>
        )}
        <NotesTeaser
          html={notes && `<p>${notes}</p>`}
          onViewMore={() => openScreen(ROUTES.RELEASE_DETAILS, { releaseId: id })}
        />
      </View>
    </>
  )
}

function Artists({ artists }: { artists: readonly ArtistCredit[] }) {
  const { borderLight } = useThemeColors()
  const openArtistPage = useDebouncedCallback((artist: ArtistCredit) => {
    if (!hasArtistPage(artist)) return
    void logEvent(AnalyticsGeneralEventKey.RELEASE_CLICK_ARTIST, { item_id: artist.id })
    openArtist(artist)
  }, 1000)
  return (
    <View style={[row, { flexWrap: 'wrap', maxWidth: '100%' }]}>
      {artists.map((artist, index) => (
        <Pressable
          key={index}
          role="button"
          testID="release-artist-button"
          onPress={() => openArtistPage(artist)}
          // Lets a long press select the name instead of opening the page.
          onLongPress={() => {}}
          style={{ minHeight: 48, maxWidth: '100%', justifyContent: 'center' }}
        >
          <View style={[row, { padding: 6, borderWidth: 1, borderRadius: 8, borderColor: borderLight }]}>
            <CommonImage
              source={artist.thumbnail_url}
              defaultSource={Images.common_user}
              resizeMode="cover"
              style={{ width: 22, height: 22, borderRadius: 11 }}
            />
            <Text selectable variant="F500S15" color="textPrimary" flexShrink={1}>
              {artist.anv ? `${artist.anv}*` : artist.name}{' '}
            </Text>
          </View>
        </Pressable>
      ))}
    </View>
  )
}

/** "2 x Vinyl - LP, Album, Gatefold". */
const FormatLine = ({ name, qty, descriptions, text }: Format) => (
  <Text variant="F400P14lh20">
    <Text fontWeight="700">{joined(' x ', Number(qty) > 1 && qty, name)}</Text>
    {!!descriptions?.length && ` - ${descriptions.join(', ')}`}
    {!!text && <Text style={{ fontStyle: 'italic' }}>, {text}</Text>}
  </Text>
)

type ReleaseLabelListProps = {
  label?: readonly LabelCredit[]
  handleLabelNavigation: (label: LabelCredit) => void
}

export const ReleaseLabelList = ({ label, handleLabelNavigation }: ReleaseLabelListProps) =>
  label?.map((entry, index) => (
    <FactLink
      key={index}
      label={entry.name}
      suffix={entry.catno && ` - ${entry.catno}`}
      onPress={() => handleLabelNavigation(entry)}
    />
  ))
