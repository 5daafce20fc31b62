import { useRef, useState } from 'react'
import { ActionSheet } from '@/components/sheets/ActionSheet'
import type { SheetHandle } from '@/components/sheets/Sheet'
import { translate } from '@/i18n/translate'
import type { WantlistItem } from '@/mirror/schema'
import type { EntryActions } from './useEntryActions'

/** What can be done with one entry: draw `menu` once, and call `openMenu` from a row. */
export function useWantlistItemMenu({ viewNotes, moveToCollection, removeFromWantlist }: EntryActions) {
  const [entry, setEntry] = useState<WantlistItem>()
  const sheet = useRef<SheetHandle>(null)

  const openMenu = (chosen: WantlistItem) => {
    setEntry(chosen)
    sheet.current?.open()
  }

  const actions = entry
    ? [
        { title: 'View notes', onPress: () => viewNotes(entry) },
        { title: translate('MoveToCollection'), onPress: () => moveToCollection(entry) },
        { title: translate('RemoveFromWantlist'), onPress: () => removeFromWantlist(entry) },
      ]
    : []
  const menu = <ActionSheet ref={sheet} title={entry?.release?.title ?? ''} actions={actions} />
  return { menu, openMenu }
}
