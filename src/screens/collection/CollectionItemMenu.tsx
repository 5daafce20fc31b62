import { useImperativeHandle, useRef, useState, type Ref } from 'react'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { MenuBottomsheet } from '@/components/sheets/MenuBottomsheet'
import { openScreen } from '@/components/routing/navigate'
import { RemoveConfirmationModal } from '@/components/sheets/RemoveConfirmationModal'
import { Sheet, type SheetHandle } from '@/components/sheets/Sheet'
import { ROUTES } from '@/constants/routes'
import { translate } from '@/i18n/translate'
import { ArrowRightWantlistIcon, DeleteIcon, TagPlusIcon } from '@/icons'
import type { CollectionItem } from '@/mirror/schema'
import { joined } from '@/utils/joined'
import type { useCopyActions } from './useCopyActions'

export type CollectionItemMenuHandle = { open: (item: CollectionItem) => void; close: () => void }

type CollectionItemMenuProps = ReturnType<typeof useCopyActions> & { ref: Ref<CollectionItemMenuHandle> }

/** What can be done with one copy. */
export function CollectionItemMenu({ ref, removeItem, openSellForm }: CollectionItemMenuProps) {
  const colors = useThemeColors()
  const [item, setItem] = useState<CollectionItem>()
  const menu = useRef<SheetHandle>(null)
  const confirmation = useRef<SheetHandle>(null)
  const release = item?.release

  useImperativeHandle(ref, () => ({
    open: (chosen) => {
      setItem(chosen)
      menu.current?.open()
    },
    close: () => {
      menu.current?.close()
      confirmation.current?.close()
    },
  }))

  const openNext = (open: () => void) => {
    menu.current?.close()
    open()
  }

  const remove = () => {
    confirmation.current?.close()
    if (item) void removeItem(item)
  }

  const actions = release
    ? [
        {
          title: translate('ViewDetails'),
          primary: true,
          rightIcon: <ArrowRightWantlistIcon color={colors.textPrimaryInverse} />,
          onPress: () => openNext(() => openScreen(ROUTES.COLLECTION_DETAILS, { release })),
        },
        {
          title: translate('RemoveItem'),
          leftIcon: <DeleteIcon color={colors.textPrimary} />,
          onPress: () => openNext(() => confirmation.current?.open()),
        },
        {
          title: translate('SellCopy'),
          leftIcon: <TagPlusIcon color={colors.textPrimary} />,
          onPress: () => openNext(() => openSellForm(release.vellomiId)),
        },
      ]
    : []

  return (
    <>
      <Sheet ref={menu} title={release?.title ?? ''} hasOwnHeader>
        <MenuBottomsheet actions={actions} onClose={() => menu.current?.close()} />
      </Sheet>
      <RemoveConfirmationModal
        ref={confirmation}
        header="RemoveItemFromCollection"
        subHeader="WantToRemove"
        boldText={joined(' - ', release?.title, release?.artistString)}
        buttonText1={translate('Remove')}
        buttonText2={translate('Cancel')}
        onRemove={remove}
        onClose={() => confirmation.current?.close()}
      />
    </>
  )
}
