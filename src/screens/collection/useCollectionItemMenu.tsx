import { useRef, useState } from 'react'
import { useAppPaused } from '@/components/hooks/useAppPaused'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { openScreen } from '@/components/routing/navigate'
import { ActionSheet } from '@/components/sheets/ActionSheet'
import { RemoveConfirmationModal } from '@/components/sheets/RemoveConfirmationModal'
import type { SheetHandle } from '@/components/sheets/Sheet'
import { ROUTES } from '@/constants/routes'
import { translate } from '@/i18n/translate'
import { ArrowRightWantlistIcon, DeleteIcon, TagPlusIcon } from '@/icons'
import type { CollectionItem } from '@/mirror/schema'
import { joined } from '@/utils/joined'
import type { useCopyActions } from './useCopyActions'

/** What can be done with one copy: draw `menu` once, and call `openMenu` from a row. */
export function useCollectionItemMenu({ removeItem, openSellForm }: ReturnType<typeof useCopyActions>) {
  const colors = useThemeColors()
  const [item, setItem] = useState<CollectionItem>()
  const sheet = useRef<SheetHandle>(null)
  const confirmation = useRef<SheetHandle>(null)
  const release = item?.release

  useAppPaused(() => {
    sheet.current?.close()
    confirmation.current?.close()
  })

  const openMenu = (chosen: CollectionItem) => {
    setItem(chosen)
    sheet.current?.open()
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
          onPress: () => openScreen(ROUTES.COLLECTION_DETAILS, { release }),
        },
        {
          title: translate('RemoveItem'),
          leftIcon: <DeleteIcon color={colors.textPrimary} />,
          onPress: () => confirmation.current?.open(),
        },
        {
          title: translate('SellCopy'),
          leftIcon: <TagPlusIcon color={colors.textPrimary} />,
          onPress: () => openSellForm(release.vellomiId),
        },
      ]
    : []

  const menu = (
    <>
      <ActionSheet ref={sheet} title={release?.title ?? ''} actions={actions} />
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
  return { menu, openMenu }
}
