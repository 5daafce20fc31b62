import type { Ref } from 'react'
import { ChoiceList } from '@/components/ChoiceList'
import { ChoiceSheet } from '@/components/ChoiceSheet'
import type { SheetHandle } from '@/components/Sheet'
import { SortItem } from '@/components/SortItem'
import { translate } from '@/i18n/translate'
import type { Folder } from '@/state/records'

type ChosenFolder = Pick<Folder, 'id' | 'name'>

type CollectionFolderSheetProps = {
  ref: Ref<SheetHandle>
  folders: readonly Folder[]
  /** The applied folder; it is marked whenever the sheet opens. */
  selectedFolder: ChosenFolder
  onOpen: () => void
  onApply: (folder: ChosenFolder) => void
}

/** The folders of the collection, of which the list shows one or all. */
export function CollectionFolderSheet({ folders, selectedFolder, ...sheet }: CollectionFolderSheetProps) {
  return (
    <ChoiceSheet {...sheet} title={translate('Folders')} applied={selectedFolder}>
      {(chosen, choose) => (
        <ChoiceList label={translate('Folders')}>
          {folders.map((folder) => (
            <SortItem
              key={folder.id}
              title={folder.name}
              count={folder.count}
              isActive={folder.id === chosen.id}
              onPress={() => choose(folder)}
            />
          ))}
        </ChoiceList>
      )}
    </ChoiceSheet>
  )
}
