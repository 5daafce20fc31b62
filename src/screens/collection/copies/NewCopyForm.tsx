import { useRef, useState } from 'react'
import { Keyboard, View } from 'react-native'
import { KeyboardAwareScrollView, type KeyboardAwareScrollViewRef } from '@/components/forms/keyboard'
import { Button } from '@/components/buttons/Button'
import { ErrorNotice } from '@/components/loading/ErrorNotice'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { Loader } from '@/components/loading/Loader'
import { useOneAtATime } from '@/components/hooks/useOneAtATime'
import { HEIGHT } from '@/constants/layout'
import { useSingleCollectionItemByDate } from '@/mirror/singleItemHooks'
import { useAppDispatch } from '@/state/hooks'
import type { CollectionCopies, Release } from '@/state/records'
import { CopyForm } from './CopyForm'
import { ReleaseCard } from './ReleaseCard'
import { newCopySaver } from './saveCopy'
import { useCopyForm } from './useCopyForm'
import { useFieldsAndFolders } from './useFieldsAndFolders'

export type NewCopyFormProps = {
  userName: string
  release: Release
  /** The folder that is chosen at first. */
  folderId?: number
  saveLabel: string
  onChange: () => void
  /** Told the user's copies of the release after the add, or false when they could not be loaded. */
  onAdded?: (copies: CollectionCopies | false) => void
  onSaved: () => void
}

/** Adds a copy of a release to the collection, with its rating, folder and notes. */
export function NewCopyForm({ userName, release, ...props }: NewCopyFormProps) {
  const colors = useThemeColors()
  const dispatch = useAppDispatch()
  const storeNewestCopy = useSingleCollectionItemByDate()
  const scrollView = useRef<KeyboardAwareScrollViewRef>(null)
  const { values, change, changeNote, keepNotes } = useCopyForm(`new ${release.id}`, {
    rating: 0,
    folder_id: props.folderId,
    notes: [],
  })
  const [saver] = useState(() =>
    newCopySaver({ userName, releaseId: release.id, dispatch, storeNewestCopy, onAdded: props.onAdded }),
  )
  const [save, isSaving] = useOneAtATime(async () => {
    Keyboard.dismiss()
    const saveEnded = keepNotes()
    const isSaved = await saver.save(values)
    saveEnded(isSaved, saver.addedCopy())
    if (isSaved) props.onSaved()
    else scrollView.current?.scrollTo({ y: 0, animated: true })
  })
  const told =
    <Args extends unknown[]>(act: (...args: Args) => void) =>
    (...args: Args) => {
      act(...args)
      props.onChange()
    }
  const { fields, folders, hasFields, isLoading, hasFailed, retry } = useFieldsAndFolders(userName)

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
              form={{ values, change: told(change), changeNote: told(changeNote) }}
              fields={fields}
              folders={folders}
            />
          </>
        )}
      </KeyboardAwareScrollView>
      <View style={{ borderTopWidth: 1, borderColor: colors.borderLight, paddingHorizontal: 16 }}>
        <Button
          label={props.saveLabel}
          loading={isSaving}
          disable={isSaving || isLoading || !hasFields}
          onPress={save}
        />
      </View>
    </>
  )
}
