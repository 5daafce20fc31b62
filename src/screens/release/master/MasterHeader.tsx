import { Fragment } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { useDebouncedCallback } from '@/components/hooks/useDebouncedCallback'
import { CommonImage } from '@/components/images/CommonImage'
import { customMarkupToHTML } from '@/components/markup/customMarkupToHTML'
import { Text } from '@/components/primitives/Text'
import { openScreen } from '@/components/routing/navigate'
import { hasArtistPage, openArtist } from '@/components/routing/openPage'
import { VellomiEntity } from '@/constants/entityTypes'
import { Images } from '@/constants/images'
import { ROUTES } from '@/constants/routes'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { translate } from '@/i18n/translate'
import { AngleRightIcon } from '@/icons'
import type { ArtistCredit, Master, Release } from '@/state/records'
import { ThemeContext, themeOf, useTheme } from '@/theme/ThemeProvider'
import { ChipsRow } from '../sections/ChipsRow'
import { ImagesBlock } from '../sections/ImagesBlock'
import { NotesTeaser } from '../sections/NotesTeaser'
import { row } from '../sections/Section'
import { notesOf } from './useMasterReleaseData'

const dark = themeOf(true)

type MasterHeaderProps = {
  master: Master
  mainRelease: Release | null
  versionCount: number
  /** The id of the record that led here, for the events. */
  sourceId?: number
  onAllVersions: () => void
}

/** Pictures, title, artists, genres and notes, over a blurred copy of the cover. */
export function MasterHeader({
  master,
  mainRelease,
  versionCount,
  sourceId,
  onAllVersions,
}: MasterHeaderProps) {
  const theme = useTheme()
  const { colors } = theme
  // The background is dark in both themes, and too uneven for grey text. Only the chips follow the app's theme.
  const { backgroundBackground1Inverse, textPrimaryInverse, lockedWhite } = colors
  const onCover = {
    ...dark,
    colors: { ...dark.colors, textSecondary: lockedWhite, backgroundBackground1Inverse, textPrimaryInverse },
  }
  const artists = master.artists ?? []
  const source = notesOf(master, mainRelease)
  const openNotes = useDebouncedCallback(
    () => openScreen(ROUTES.MASTER_RELEASE_NOTES, { source, data: master, versions: versionCount }),
    1000,
  )

  return (
    <View style={{ overflow: 'hidden', backgroundColor: colors.lockedBlack }}>
      <CommonImage
        source={master.images?.[0]?.uri}
        resizeMode="cover"
        blur={15}
        style={StyleSheet.absoluteFill}
      />
      <CommonImage source={Images.bg} resizeMode="stretch" style={StyleSheet.absoluteFill} />
      {/* White text has to stand out from a white sleeve too. */}
      <View style={[StyleSheet.absoluteFill, { backgroundColor: 'rgba(0, 0, 0, 0.35)' }]} />
      <ImagesBlock record={master} entity={VellomiEntity.MasterRelease} />
      <View style={{ gap: 12, paddingHorizontal: 16, paddingBottom: 8 }}>
        <Text role="heading" variant="F700S24" color="lockedWhite">
          {master.title}
        </Text>
        <View style={[row, { flexWrap: 'wrap', rowGap: 8 }]}>
          {artists.map((artist, index) => (
            <Fragment key={index}>
              <ArtistPill artist={artist} />
              {index < artists.length - 1 && (
                <Text variant="F400S14" color="lockedWhite">
                  {artist.join}
                </Text>
              )}
            </Fragment>
          ))}
        </View>
        <View style={[row, { flexWrap: 'wrap', justifyContent: 'space-between', rowGap: 8 }]}>
          <Text variant="F400S14" color="lockedWhite">
            {master.year ? `${translate('FirstReleased')} ` : `— ${translate('releaseDateUnavailable')}`}
            {!!master.year && <Text fontWeight="700">{master.year}</Text>}
          </Text>
          <Pressable
            role="button"
            onPress={onAllVersions}
            style={[
              row,
              {
                minHeight: 44,
                paddingHorizontal: 12,
                borderRadius: 4,
                backgroundColor: colors.primaryMainInverse,
              },
            ]}
          >
            <Text variant="F500S14" color="primaryMain">
              {translate('AllVersions')}
            </Text>
            <AngleRightIcon width={16} height={16} color={colors.primaryMain} />
          </Pressable>
        </View>
        <ThemeContext value={{ ...theme, ...onCover }}>
          <ChipsRow
            kind="genre"
            names={master.genres}
            onOpen={(genre_name) =>
              void logEvent(AnalyticsGeneralEventKey.MASTER_CLICK_GENRE, { item_id: master.id, genre_name })
            }
          />
          <ChipsRow
            kind="style"
            names={master.styles}
            onOpen={(genre_name) =>
              void logEvent(AnalyticsGeneralEventKey.MASTER_CLICK_STYLE, { item_id: sourceId, genre_name })
            }
          />
          <NotesTeaser html={source && customMarkupToHTML(source.html)} onViewMore={openNotes} />
        </ThemeContext>
      </View>
    </View>
  )
}

function ArtistPill({ artist }: { artist: ArtistCredit }) {
  const { colors } = useTheme()
  const open = useDebouncedCallback(() => {
    void logEvent(AnalyticsGeneralEventKey.MASTER_CLICK_ARTIST, { item_id: artist.id })
    openArtist(artist)
  }, 1000)
  return (
    <Pressable
      role="button"
      disabled={!hasArtistPage(artist)}
      onPress={open}
      style={[
        row,
        { flexShrink: 1, padding: 6, paddingEnd: 12, borderRadius: 8, backgroundColor: colors.primaryMain },
      ]}
    >
      <CommonImage
        source={artist.thumbnail_url}
        defaultSource={Images.common_user}
        resizeMode="cover"
        style={{ width: 32, height: 32, borderRadius: 16 }}
      />
      <Text variant="F500S14" color="white" flexShrink={1}>
        {artist.anv ? `${artist.anv}*` : artist.name}
      </Text>
    </Pressable>
  )
}
