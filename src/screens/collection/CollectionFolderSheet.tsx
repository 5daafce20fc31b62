import type { RefObject } from 'react'
import { ChoiceList } from '@/components/sheets/ChoiceList'
import { ChoiceSheet } from '@/components/sheets/ChoiceSheet'
import type { SheetHandle } from '@/components/sheets/Sheet'
import { SortItem } from '@/components/filters/SortItem'
import { translate } from '@/i18n/translate'
import type { CollectionItem } from '@/mirror/schema'
import type { Folder } from '@/state/records'
import { storedFolders } from '@/mirror/storedFolders'

type ChosenFolder = Pick<Folder, 'id' | 'name'>

type FolderListProps = {
  /** From the service; undefined until it has answered. */
  folders: readonly Folder[] | undefined
  /** The stored collection, whose folders are shown until the service has answered. */
  copies: readonly CollectionItem[]
}

type CollectionFolderSheetProps = FolderListProps & {
  ref: RefObject<SheetHandle | null>
  /** The applied folder; it is marked whenever the sheet opens. */
  selectedFolder: ChosenFolder
  onOpen: () => void
  onApply: (folder: ChosenFolder) => void
}

/** The folders of the collection, of which the list shows one or all. */
export function CollectionFolderSheet({
  folders,
  copies,
  selectedFolder,
  ...sheet
}: CollectionFolderSheetProps) {
  return (
    <ChoiceSheet {...sheet} title={translate('Folders')} applied={selectedFolder}>
      {(chosen, choose) => (
        <FolderList folders={folders} copies={copies} chosenId={chosen.id} choose={choose} />
      )}
    </ChoiceSheet>
  )
}

/** A component of its own, so that the copies are only looked through while the sheet is open. */
function FolderList({
  folders,
  copies,
  chosenId,
  choose,
}: FolderListProps & { chosenId: number; choose: (folder: ChosenFolder) => void }) {
  return (
    <ChoiceList label={translate('Folders')}>
      {(folders?.length ? folders : storedFolders(copies)).map((folder) => (
        <SortItem
          key={folder.id}
          title={folder.name}
          count={folder.count}
          isActive={folder.id === chosenId}
          onPress={() => choose(folder)}
        />
      ))}
    </ChoiceList>
  )
}
