import { useImperativeHandle, useRef, useState, type Ref } from 'react'
import { MenuBottomsheet } from '@/components/sheets/MenuBottomsheet'
import { Sheet, type SheetHandle } from '@/components/sheets/Sheet'
import { translate } from '@/i18n/translate'
import type { WantlistItem } from '@/mirror/schema'
import type { EntryActions } from './useEntryActions'

export type WantlistItemMenuHandle = { open: (entry: WantlistItem) => void }

type WantlistItemMenuProps = { ref: Ref<WantlistItemMenuHandle>; actions: EntryActions }

/** What can be done with one entry. */
export function WantlistItemMenu({ ref, actions }: WantlistItemMenuProps) {
  const [wantlistItem, setWantlistItem] = useState<WantlistItem>()
  const sheet = useRef<SheetHandle>(null)
  const close = () => sheet.current?.close()

  useImperativeHandle(ref, () => ({
    open: (entry) => {
      setWantlistItem(entry)
      sheet.current?.open()
    },
  }))

  const choose = (action: (entry: WantlistItem) => void) => {
    close()
    if (wantlistItem) action(wantlistItem)
  }

  return (
    <Sheet ref={sheet} title={wantlistItem?.release?.title ?? ''} hasOwnHeader>
      <MenuBottomsheet
        actions={[
          { title: 'View notes', onPress: () => choose(actions.viewNotes) },
          { title: translate('MoveToCollection'), onPress: () => choose(actions.moveToCollection) },
          { title: translate('RemoveFromWantlist'), onPress: () => choose(actions.removeFromWantlist) },
        ]}
        onClose={close}
      />
    </Sheet>
  )
}
