import { useRef, useState, type ReactNode } from 'react'
import { View } from 'react-native'
import { StarRating } from '@/components/forms/StarRating'
import { useCartIcon } from '@/components/headers/CartButton'
import { CommonHeader } from '@/components/headers/CommonHeader'
import { useOrientation } from '@/components/hooks/useOrientation'
import { useWhenChanged } from '@/components/hooks/useWhenChanged'
import { TabScrollView } from '@/components/lists/TabScrollView'
import { Loader } from '@/components/loading/Loader'
import { Page } from '@/components/loading/Page'
import { useLoaded } from '@/components/loading/useLoaded'
import { showErrorMessage } from '@/components/notices/flashMessages'
import { Text } from '@/components/primitives/Text'
import { useOwnRating } from '@/components/release/useOwnRating'
import { AuthInteractionGuard } from '@/components/routing/AuthInteractionGuard'
import { useRouteParams } from '@/components/routing/navigate'
import type { SheetHandle } from '@/components/sheets/Sheet'
import { Images } from '@/constants/images'
import { ROUTES } from '@/constants/routes'
import { currentSession } from '@/core/sessionEnd'
import { translate } from '@/i18n/translate'
import { EditWantlistIcon } from '@/icons'
import type { WantlistItem, WantlistRelease } from '@/mirror/schema'
import { useRemoveWantlistItem } from '@/mirror/singleItemHooks'
import { useObject } from '@/mirror/useRealmContext'
import { isNoLongerWanted } from '@/state/api/wantlistRequests'
import { showFailure } from '@/state/request'
import { formatDate } from '@/utils/formatDate'
import { NotesSheet } from './NotesSheet'
import { readNote, saveNote } from './wantNote'
import { WantSummary } from './WantSummary'

/** One entry of the wantlist, with the user's rating and note. */
export function WantListDetail() {
  // A record of the mirror never changes, so this one stays readable whatever a sync does meanwhile.
  const { wantlistItem } = useRouteParams(ROUTES.WANTLIST_DETAIL)
  return (
    <AuthInteractionGuard>
      {wantlistItem.release && <Entry entry={wantlistItem} release={wantlistItem.release} />}
    </AuthInteractionGuard>
  )
}

function Entry({ entry, release }: { entry: WantlistItem; release: WantlistRelease }) {
  const rating = useOwnRating(release.vellomiId)
  const id = { entryId: entry.id, releaseId: release.vellomiId }
  const newest = useLoaded(entry.id, () => readNote(id))
  useWhenChanged(['visit', 'return'], newest.reload)
  const [saved, setSaved] = useState<string>()
  // The stored note comes first, since it also changes when a save from an earlier visit ends. A removed entry has none.
  const stored = useObject('WantlistItem', entry.id)?.notes?.plain
  const note = stored ?? saved ?? newest.data ?? entry.notes?.plain ?? ''
  const removeStored = useRemoveWantlistItem()
  const notesSheet = useRef<SheetHandle>(null)
  const cartIcon = useCartIcon()
  const inset = useOrientation() === 'PORTRAIT' ? 0 : 42

  const save = async (text: string) => {
    const session = currentSession()
    const isGone = await isNoLongerWanted(release.vellomiId)
    if (session !== currentSession()) return false
    // Saving a note would put the release back on the wantlist.
    if (isGone) {
      showErrorMessage(translate('NoLongerWanted'))
      await removeStored(release.vellomiId)
      return false
    }
    const sent = await saveNote(id, text)
    if (sent.end === 'done') setSaved(text)
    if (sent.end === 'refused') showFailure(sent.error)
    return sent.end === 'done'
  }

  const header = (
    <CommonHeader
      titleText={translate('WantlistNotes')}
      {...cartIcon}
      SecondIconLogo={EditWantlistIcon}
      secondIconLabel={translate('ActionsMenu')}
      secondIconClick={() => notesSheet.current?.open()}
      mainWrapperStyle={{ paddingHorizontal: inset }}
    />
  )

  return (
    <Page header={header}>
      {rating.isLoading ? (
        <Loader />
      ) : (
        <TabScrollView keyboardShouldPersistTaps="handled">
          <WantSummary release={release} inset={inset} />
          <View style={{ gap: 24, paddingVertical: 24, paddingHorizontal: inset ? 60 : 16 }}>
            <Block label={translate('AddedToWantlist')}>
              <Text variant="F400S16" color="textSecondary">
                {formatDate(entry.addedAt, 'MMM DD, YYYY')}
              </Text>
            </Block>
            <Block label={translate('MyRating')}>
              <StarRating
                rating={rating.value}
                starSize={20}
                fullStar={Images.star}
                halfStar={Images.halfStar}
                emptyStar={Images.star_outline}
                starContainerStyle={{ alignSelf: 'flex-start', marginStart: -12 }}
                selectedStar={(stars) => (stars > 0 ? rating.rate(stars) : rating.remove())}
              />
            </Block>
            {note !== '' && (
              <Block label={translate('MyNotes')}>
                <Text variant="F400S16">{note}</Text>
              </Block>
            )}
          </View>
        </TabScrollView>
      )}
      <NotesSheet ref={notesSheet} releaseId={release.vellomiId} note={note} inset={inset} onSave={save} />
    </Page>
  )
}

const Block = ({ label, children }: { label: string; children: ReactNode }) => (
  <View style={{ gap: 8 }}>
    <Text variant="F500S14" color="textSecondary">
      {label}
    </Text>
    {children}
  </View>
)
