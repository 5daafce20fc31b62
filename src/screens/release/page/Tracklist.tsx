import { useState } from 'react'
import { Pressable, View } from 'react-native'
import { TextLink } from '@/components/buttons/TextLink'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { Text } from '@/components/primitives/Text'
import { openArtist } from '@/components/routing/openPage'
import { EyeCloseIcon, EyeIcon } from '@/icons'
import type { Track } from '@/state/records'
import { TrackLine, useTrackFrame } from '../sections/TrackLine'

const SHOWN_TRACKS = 100
const SHOWN_CREDITS = 3

/** What the user has unfolded. The page keeps it, so that it survives a switch to the other tab. */
export function useTracklistView() {
  const [showAllTracks, setShowAllTracks] = useState(false)
  const [showTrackCredits, setShowTrackCredits] = useState(true)
  const [unfolded, setUnfolded] = useState<{ [index: number]: boolean }>({})
  const toggleTrack = (index: number) => setUnfolded((now) => ({ ...now, [index]: !now[index] }))
  return { showAllTracks, setShowAllTracks, showTrackCredits, setShowTrackCredits, unfolded, toggleTrack }
}

type TracklistProps = { tracks: readonly Track[]; view: ReturnType<typeof useTracklistView> }

export function Tracklist({ tracks, view }: TracklistProps) {
  const { textPrimary } = useThemeColors()
  const { showAllTracks, showTrackCredits } = view
  const Eye = showTrackCredits ? EyeCloseIcon : EyeIcon
  return (
    <>
      {(showAllTracks ? tracks : tracks.slice(0, SHOWN_TRACKS)).map((track, index) => (
        <TrackRow
          key={index}
          track={track}
          index={index}
          showsCredits={showTrackCredits}
          isShown={!!view.unfolded[index]}
          onToggle={view.toggleTrack}
        />
      ))}
      {tracks.length > SHOWN_TRACKS && !showAllTracks && (
        <TextLink
          label={`Show all ${tracks.length} tracks`}
          arrow="down"
          onPress={() => view.setShowAllTracks(true)}
        />
      )}
      {tracks.some(({ extraartists }) => extraartists?.length) && (
        <TextLink
          icon={<Eye width={16} height={16} color={textPrimary} />}
          label={`${showTrackCredits ? 'Hide' : 'Show'} track credits`}
          onPress={() => view.setShowTrackCredits(!showTrackCredits)}
        />
      )}
    </>
  )
}

type TrackRowProps = {
  track: Track
  index: number
  showsCredits: boolean
  /** All its credits are shown, not only the first. */
  isShown: boolean
  onToggle: (index: number) => void
}

function TrackRow({ track, index, showsCredits, isShown, onToggle }: TrackRowProps) {
  const colors = useThemeColors()
  const frame = useTrackFrame()
  if (track.type_ === 'heading') {
    return (
      <Text
        role="heading"
        variant="F700S14"
        style={[frame, { backgroundColor: colors.backgroundBackground2 }]}
      >
        {track.title}
      </Text>
    )
  }
  const credits = (showsCredits && track.extraartists) || []
  return (
    <View style={frame}>
      <TrackLine {...track} />
      {(isShown ? credits : credits.slice(0, SHOWN_CREDITS)).map((credit, place) => (
        <Pressable
          key={place}
          role="button"
          onPress={() => openArtist(credit)}
          style={{ paddingVertical: 7 }}
        >
          <Text variant="textSecondarySmall">
            {credit.role} — <Text variant="textLinkSecondary">{credit.name}</Text>
          </Text>
        </Pressable>
      ))}
      {credits.length > SHOWN_CREDITS && (
        <TextLink
          label={isShown ? 'Show less' : 'Show more'}
          of={track.title}
          arrow={isShown ? 'up' : 'down'}
          onPress={() => onToggle(index)}
          style={{ alignSelf: 'flex-start', marginBottom: -12 }}
        />
      )}
      {track.sub_tracks?.map((part, place) => (
        <View key={place} style={{ paddingStart: 16, paddingTop: 10 }}>
          <TrackLine position={part.position} title={part.title} duration={part.duration} />
        </View>
      ))}
    </View>
  )
}
