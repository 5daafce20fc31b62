import { useEffect, useEffectEvent, useRef } from 'react'
import { View } from 'react-native'
import { KeyboardAwareScrollView, type KeyboardAwareScrollViewRef } from '@/components/forms/keyboard'
import { useWhenAccepted } from '@/components/forms/useFormDraft'
import { Button } from '@/components/buttons/Button'
import { ErrorNotice } from '@/components/loading/ErrorNotice'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { Loader } from '@/components/loading/Loader'
import { HEIGHT } from '@/constants/layout'
import { userData } from '@/core/userData'
import { useSingleCollectionItemByDate } from '@/mirror/singleItemHooks'
import { useAppDispatch } from '@/state/hooks'
import type { CollectionCopies, Release } from '@/state/records'
import { CopyForm } from './CopyForm'
import { ReleaseCard } from './ReleaseCard'
import { newCopySaver } from './saveCopy'
import { copyDrafts, formOfCopy, formOfNewCopy, useCopyForm } from './useCopyForm'
import { useFieldsAndFolders } from './useFieldsAndFolders'

export type NewCopyFormProps = {
  userName: string
  release: Release
  /** The folder that is chosen at first. */
  folderId?: number
  saveLabel: string
  onChange: () => void
  /** Called after the add with the user's copies of the release, or with false when they could not be loaded. */
  onAdded?: (copies: CollectionCopies | false) => void
  onSaved: () => void
}

/** Adds that are not complete yet, keyed by form, so that a retry does not add the copy again. */
const savers = new Map<string, ReturnType<typeof newCopySaver>>()
// Like `copyDrafts`, they are kept for the same user only.
userData.push([() => savers.clear()])

/** Discards what was filled in for a new copy, unless it is being sent. */
export function discardNewCopy(releaseId: number) {
  const key = formOfNewCopy(releaseId)
  copyDrafts.drop(key)
  if (!copyDrafts.get(key)) savers.delete(key)
}

/**
 * Moves the unsaved notes of an added copy to the form that edits it, once no "add" form shows them any more: the next
 * one is for another copy.
 */
function moveNotesToEditForm(key: string) {
  const copy = savers.get(key)?.addedCopy()
  const draft = copyDrafts.get(key)
  if (copy === undefined || !draft || copyDrafts.isOpen(key)) return false
  copyDrafts.change(formOfCopy(copy), draft.changes, draft.record, true)
  copyDrafts.drop(key)
  savers.delete(key)
  return true
}

/** Adds a copy of a release to the collection, with its rating, folder and notes. */
export function NewCopyForm({ userName, release, folderId, ...props }: NewCopyFormProps) {
  const colors = useThemeColors()
  const dispatch = useAppDispatch()
  const storeNewestCopy = useSingleCollectionItemByDate()
  const scrollView = useRef<KeyboardAwareScrollViewRef>(null)
  const { fields, folders, isLoading, hasFailed, retry } = useFieldsAndFolders(userName)
  const isReady = fields && !isLoading
  const key = formOfNewCopy(release.id)
  const blank = { rating: 0, folder_id: folderId, notes: [] }
  const { values, hasChanges, isSending, send, ...form } = useCopyForm(key, blank, fields)
  useWhenAccepted(copyDrafts, key, props.onSaved)
  const tellChange = useEffectEvent(props.onChange)
  useEffect(() => {
    if (hasChanges) tellChange()
  }, [hasChanges])

  const save = async () => {
    const { onAdded } = props
    const saver =
      savers.get(key) ?? newCopySaver({ userName, releaseId: release.id, dispatch, storeNewestCopy, onAdded })
    savers.set(key, saver)
    if (await saver.save(values)) {
      savers.delete(key)
      return true
    }
    scrollView.current?.scrollTo({ y: 0, animated: true })
    // Once its notes have moved, this form has nothing left to save.
    return moveNotesToEditForm(key)
  }
  useEffect(
    () => () => {
      if (copyDrafts.get(key)?.state === 'kept') moveNotesToEditForm(key)
    },
    [key],
  )

  return (
    <>
      <KeyboardAwareScrollView
        ref={scrollView}
        bounces={false}
        showsVerticalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={{ gap: 24, padding: 16 }}
      >
        <ReleaseCard release={release} />
        {isLoading ? (
          <Loader wrapperStyle={{ height: HEIGHT / 2 }} />
        ) : (
          <>
            {hasFailed && (
              <ErrorNotice message="Your folders and notes could not be loaded." onRetry={retry} />
            )}
            <CopyForm
              releaseId={release.id}
              form={{ values, ...form }}
              isBusy={isSending}
              fields={fields}
              folders={folders}
            />
          </>
        )}
      </KeyboardAwareScrollView>
      <View style={{ borderTopWidth: 1, borderColor: colors.borderLight, paddingHorizontal: 16 }}>
        <Button
          label={props.saveLabel}
          loading={isSending}
          disable={isSending || !isReady}
          style={!isReady && { opacity: 0.4 }}
          onPress={() => send(save)}
        />
      </View>
    </>
  )
}
