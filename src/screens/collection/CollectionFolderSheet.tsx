import { useImperativeHandle, useRef, useState, type Ref } from 'react'
import { View } from 'react-native'
import { Button } from '@/components/Button'
import { ChoiceList } from '@/components/ChoiceList'
import { Sheet, type SheetHandle } from '@/components/Sheet'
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
export function CollectionFolderSheet({
  ref,
  folders,
  selectedFolder,
  onOpen,
  onApply,
}: CollectionFolderSheetProps) {
  const sheet = useRef<SheetHandle>(null)
  const [chosen, setChosen] = useState(selectedFolder)

  useImperativeHandle(ref, () => ({
    open: () => {
      setChosen(selectedFolder)
      onOpen()
      sheet.current?.open()
    },
    close: () => sheet.current?.close(),
  }))

  const apply = () => {
    sheet.current?.close()
    onApply(chosen)
  }

  return (
    <Sheet
      ref={sheet}
      isFull
      title={translate('Folders')}
      footer={<Button label={translate('Apply')} onPress={apply} marginVertical="zero" />}
    >
      <View style={{ padding: 8 }}>
        <ChoiceList label={translate('Folders')}>
          {folders.map((folder) => (
            <SortItem
              key={folder.id}
              title={folder.name}
              count={folder.count}
              isActive={folder.id === chosen.id}
              onPress={() => setChosen(folder)}
            />
          ))}
        </ChoiceList>
      </View>
    </Sheet>
  )
}
