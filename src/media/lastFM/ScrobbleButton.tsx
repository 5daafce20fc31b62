import { useRef } from 'react'
import { ActivityIndicator, Pressable, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'
import { useOneAtATime } from '@/components/hooks/useOneAtATime'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { Text } from '@/components/primitives/Text'
import { Sheet, type SheetHandle } from '@/components/sheets/Sheet'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { currentSession } from '@/core/sessionEnd'
import { translate } from '@/i18n/translate'
import { LastFMIcon } from '@/icons'
import { showMayBeSaved } from '@/state/write'
import { showErrorMessage, showInfoMessage, showSuccessMessage } from '@/utils/banners'
import { isLastFMAvailable, promptLastFM, scrobble } from './lastFM'
import { isScrobblable, type ScrobbledRelease } from './scrobbleRecords'

type ScrobbleButtonProps = { release: ScrobbledRelease & { id: number }; style?: StyleProp<ViewStyle> }

async function scrobbleAndTell(release: ScrobbleButtonProps['release'], index?: number) {
  void logEvent(AnalyticsGeneralEventKey.TRACKLIST_CLICK_SCROBBLE, { item_id: release.id })
  const session = currentSession()
  const isLinked = await promptLastFM()
  const outcome = isLinked ? await scrobble(release, index) : undefined
  if (session !== currentSession()) return
  if (!isLinked) return showErrorMessage('Could not authenticate with Last.FM. ')
  if (outcome?.result === 'all') showSuccessMessage('Scrobbled successfully')
  else if (outcome?.result === 'partial') showInfoMessage('Scrobbled partially')
  else if (outcome?.result === 'unclear') showMayBeSaved('your Last.FM profile')
  else showErrorMessage('Scrobble failed')
}

/** Offers to scrobble a release or a master, whole or one track. Shows nothing where that can't be done. */
export function ScrobbleButton({ release, style }: ScrobbleButtonProps) {
  const colors = useThemeColors()
  const sheet = useRef<SheetHandle>(null)
  const [send, isSending] = useOneAtATime((index?: number) => scrobbleAndTell(release, index))
  const tracklist = release.tracklist ?? []
  if (!isLastFMAvailable || !tracklist.some(isScrobblable)) return null

  const choose = (index?: number) => {
    sheet.current?.close()
    send(index)
  }

  return (
    <View style={style}>
      <Pressable
        role="button"
        aria-label={translate('ScrobbleOnLastFM')}
        aria-busy={isSending}
        onPress={() => isSending || sheet.current?.open()}
        style={styles.action}
      >
        <View aria-hidden style={styles.icon}>
          {isSending ? (
            <ActivityIndicator color={colors.textPrimary} />
          ) : (
            <LastFMIcon color={colors.textPrimary} width={20} height={20} />
          )}
        </View>
        <Text variant="F500S14" lineHeight={20} flexShrink={1}>
          {translate('ScrobbleOnLastFM')}
        </Text>
      </Pressable>

      <Sheet ref={sheet} title={translate('ScrobbleOnLastFM')}>
        <View style={styles.choices}>
          <Pressable
            role="button"
            onPress={() => choose()}
            style={[styles.album, { backgroundColor: colors.textPrimary }]}
          >
            <Text variant="F500S16" lineHeight={22} color="backgroundDefault" textAlign="center">
              {translate('ScrobbleAlbum')}
            </Text>
          </Pressable>
          <Text variant="F700S14" lineHeight={20} role="heading" style={styles.heading}>
            {translate('ScrobbleTrack')}
          </Text>
          {tracklist.map(
            (entry, index) =>
              isScrobblable(entry) && (
                <Pressable
                  key={index}
                  role="button"
                  aria-label={`${translate('Scrobble')} ${entry.title}`}
                  onPress={() => choose(index)}
                  style={[styles.track, { borderColor: colors.borderLight }]}
                >
                  <Text variant="F400S16" lineHeight={22}>
                    {entry.title}
                  </Text>
                </Pressable>
              ),
          )}
        </View>
      </Sheet>
    </View>
  )
}

const styles = StyleSheet.create({
  action: { flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start', gap: 8, minHeight: 44 },
  icon: { width: 20, alignItems: 'center' },
  choices: { padding: 16 },
  album: {
    justifyContent: 'center',
    minHeight: 48,
    paddingHorizontal: 16,
    paddingVertical: 8,
    borderRadius: 24,
  },
  heading: { marginTop: 24, marginBottom: 8 },
  track: { justifyContent: 'center', minHeight: 48, paddingVertical: 8, borderTopWidth: 1 },
})
