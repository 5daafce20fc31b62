import { useState, type ComponentType, type RefObject } from 'react'
import { View } from 'react-native'
import { Button } from '@/components/buttons/Button'
import { showErrorMessage } from '@/components/notices/flashMessages'
import { useOneAtATime } from '@/components/hooks/useOneAtATime'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { openScreen } from '@/components/routing/navigate'
import { Sheet, type SheetHandle } from '@/components/sheets/Sheet'
import { ROUTES } from '@/constants/routes'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { translate } from '@/i18n/translate'
import { PlusIcon, SettingIcon, ShareIcon, ShuffleIcon } from '@/icons'
import { useAppSelector } from '@/state/hooks'
import { PrivateListNotice } from '@/components/collection/PrivateListNotice'
import { shareCollection } from '@/components/collection/shareCollection'

type CollectionMenuSheetProps = { ref: RefObject<SheetHandle | null>; openRandomItem: () => void }

/** What can be done with the collection as a whole. */
export function CollectionMenuSheet({ ref, openRandomItem }: CollectionMenuSheetProps) {
  const colors = useThemeColors()
  const [isPrivateShown, setPrivateShown] = useState(false)
  const profile = useAppSelector((state) => state.userProfileReducer.getUserProfileSuccess)
  const close = () => ref.current?.close()

  const [share] = useOneAtATime(async () => {
    void logEvent(AnalyticsGeneralEventKey.COLLECTION_CLICK_SHARE_SHUFFLE)
    if (!profile?.username) {
      // Only the profile tells whether the collection is public.
      showErrorMessage()
    } else if (profile.public_collection) {
      await shareCollection(profile.username).then(close, () => showErrorMessage())
    } else {
      close()
      setPrivateShown(true)
    }
  })

  const openNext = (open: () => void) => {
    close()
    open()
  }

  return (
    <>
      <Sheet ref={ref} title="Menu">
        <View style={{ padding: 16 }}>
          <MenuButton
            isFilled
            label={translate('AddtoCollection')}
            Icon={PlusIcon}
            onPress={() => openNext(() => openScreen(ROUTES.SEARCH_PREDICTIVE))}
          />
          <View style={{ height: 1, marginVertical: 8, backgroundColor: colors.borderLight }} />
          <MenuButton
            label={translate('Random')}
            Icon={ShuffleIcon}
            onPress={() => openNext(openRandomItem)}
          />
          <MenuButton label={translate('ShareCollection')} Icon={ShareIcon} onPress={share} />
          <MenuButton
            label={translate('GotoCollectionSettings')}
            Icon={SettingIcon}
            onPress={() => openNext(() => openScreen(ROUTES.COLLECTION_SETTING))}
          />
        </View>
      </Sheet>
      <PrivateListNotice
        title="Collection is private"
        text="In order to share your Collection, please update your Privacy Settings to “Allow others to browse my collection.”"
        isShown={isPrivateShown}
        onClose={() => setPrivateShown(false)}
      />
    </>
  )
}

type MenuButtonProps = {
  label: string
  Icon: ComponentType<{ width: number; height: number; color: string }>
  isFilled?: boolean
  onPress: () => void
}

function MenuButton({ label, Icon, isFilled, onPress }: MenuButtonProps) {
  const colors = useThemeColors()
  const color = isFilled ? colors.textPrimaryInverse : colors.textPrimary
  return (
    <Button
      label={label}
      variant={isFilled ? 'primary' : 'outline'}
      icon={<Icon width={20} height={20} color={color} />}
      onPress={onPress}
      // The longest label needs the room.
      paddingHorizontal="m"
    />
  )
}
