import type { ReactNode } from 'react'
import { Pressable, ScrollView, View } from 'react-native'
import { Drawer } from 'react-native-drawer-layout'
import { IconButton } from '@/components/buttons/IconButton'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { useScreenLayer } from '@/components/notices/useScreenLayer'
import { selectedProps } from '@/components/primitives/accessibilityProps'
import { Text } from '@/components/primitives/Text'
import { Inert } from '@/components/routing/Inert'
import { SheetClosingContext } from '@/components/sheets/SheetClosingContext'
import { useSheetKeys } from '@/components/sheets/useSheetKeys'
import { translate } from '@/i18n/translate'
import { CheckNewIcon, CloseIcon } from '@/icons'
import { useAppSelector } from '@/state/hooks'
import { formatCount } from '@/utils/formatCount'
import { folderNames, type FolderName } from './folders'

type FoldersProps = { active: FolderName; onChoose: (folder: FolderName) => void; onClose: () => void }
type FolderDrawerProps = FoldersProps & { isOpen: boolean; onOpen: () => void; children: ReactNode }

/** The folders, which slide in over the inbox from the left. */
export function FolderDrawer({ isOpen: wasOpened, onOpen, children, ...folders }: FolderDrawerProps) {
  const colors = useThemeColors()
  const isInFront = useScreenLayer(wasOpened, folders.onClose)
  const isOpen = wasOpened && isInFront
  return (
    <Drawer
      open={isOpen}
      onOpen={onOpen}
      onClose={folders.onClose}
      drawerType="front"
      // While it is closed, a swipe from the edge must go back instead.
      swipeEnabled={isOpen}
      style={{ overflow: 'hidden' }}
      drawerStyle={{ width: '80%', backgroundColor: colors.backgroundDefault }}
      renderDrawerContent={() => (
        <View aria-hidden={!isOpen} style={{ flex: 1 }}>
          <Inert isActive={!isOpen}>
            <SheetClosingContext value={!isOpen}>
              <Folders {...folders} />
            </SheetClosingContext>
          </Inert>
        </View>
      )}
    >
      <Inert isActive={isOpen}>{children}</Inert>
    </Drawer>
  )
}

function Folders({ active, onChoose, onClose }: FoldersProps) {
  const colors = useThemeColors()
  const unread = useAppSelector((state) => state.userProfileReducer.getUserProfileSuccess.num_unread) ?? 0
  const frame = useSheetKeys(onClose)
  return (
    <View
      ref={frame}
      // Otherwise view flattening would remove this view on phones, and its label with it.
      collapsable={false}
      role="dialog"
      aria-modal
      aria-label={translate('MessageFolders')}
      style={{ flex: 1 }}
    >
      <ScrollView contentContainerStyle={{ padding: 8 }}>
        <View style={{ flexDirection: 'row', alignItems: 'center', paddingBottom: 8 }}>
          <IconButton label={translate('Close')} testID="messages-drawer-close-button" onPress={onClose}>
            <CloseIcon color={colors.textPrimary} />
          </IconButton>
          <Text variant="F500S18" accessibilityRole="header" flex={1}>
            {translate('MessageFolders')}
          </Text>
        </View>
        {folderNames.map((name) => {
          const hasBadge = name === 'Inbox' && unread > 0
          return (
            <Pressable
              key={name}
              role="button"
              {...selectedProps(name === active)}
              onPress={() => onChoose(name)}
              style={[
                {
                  flexDirection: 'row',
                  alignItems: 'center',
                  gap: 8,
                  minHeight: 52,
                  paddingHorizontal: 16,
                  borderRadius: 8,
                },
                name === active && { backgroundColor: colors.defaultHoverFill },
              ]}
            >
              <Text variant="F400S16">{name}</Text>
              {hasBadge && (
                <View
                  role="img"
                  aria-label={`${formatCount(unread)} unread`}
                  style={{ minWidth: 22, padding: 4, borderRadius: 22, backgroundColor: colors.textPrimary }}
                >
                  <Text variant="F500S12" color="white" textAlign="center">
                    {formatCount(unread)}
                  </Text>
                </View>
              )}
              <View style={{ flex: 1 }} />
              {name === active && <CheckNewIcon width={16} height={16} color={colors.textPrimary} />}
            </Pressable>
          )
        })}
      </ScrollView>
    </View>
  )
}
