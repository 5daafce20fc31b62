import { useEffect } from 'react'
import { Pressable, View } from 'react-native'
import { PillButton } from '@/components/buttons/PillButton'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { announce } from '@/components/primitives/accessibilityProps'
import { Text } from '@/components/primitives/Text'
import { PINNED_TEXT_GROWTH } from '@/constants/layout'
import { translate } from '@/i18n/translate'
import { CheckIcon, ExclamationMessageIcon, FilterIcon, FolderIcon, PencilIcon } from '@/icons'
import { undoRemoval } from './pendingRemovals'
import type { Inbox } from './useInbox'

const row = { flexDirection: 'row', alignItems: 'center', gap: 8 } as const
const bar = { ...row, flexWrap: 'wrap', paddingHorizontal: 16, paddingBottom: 8 } as const
const pill = { gap: 6, marginHorizontal: 0 }

export function TitleBar({ inbox, onWrite }: { inbox: Inbox; onWrite: () => void }) {
  const colors = useThemeColors()
  const { selectionMode } = inbox
  return (
    <View style={[bar, { paddingTop: 12 }]}>
      <Text variant="F500S24" accessibilityRole="header" flexGrow={1}>
        {inbox.folder}
      </Text>
      <Pressable
        role="button"
        onPress={selectionMode ? inbox.endSelection : onWrite}
        style={[
          row,
          { minHeight: 44, paddingHorizontal: 16, borderRadius: 22 },
          { backgroundColor: selectionMode ? colors.defaultHoverFill : colors.lockedDark },
        ]}
      >
        {!selectionMode && <PencilIcon width={16} height={16} color={colors.lockedWhite} />}
        <Text
          variant="F500S14"
          maxFontSizeMultiplier={PINNED_TEXT_GROWTH}
          color={selectionMode ? 'textPrimary' : 'lockedWhite'}
        >
          {translate(selectionMode ? 'Cancel' : 'NewMessage')}
        </Text>
      </Pressable>
    </View>
  )
}

export function FilterBar({ inbox, onFolders }: { inbox: Inbox; onFolders: () => void }) {
  const colors = useThemeColors()
  const { isUnreadOnly } = inbox
  return (
    <View style={bar}>
      <PillButton
        text={translate('Folders')}
        frontIcon={<FolderIcon width={16} height={16} color={colors.textPrimary} />}
        onPress={onFolders}
        style={pill}
      />
      <PillButton
        text={translate('UnreadOnly')}
        frontIcon={
          <FilterIcon width={16} height={16} color={isUnreadOnly ? colors.white : colors.textPrimary} />
        }
        close={isUnreadOnly}
        accessibilityState={{ selected: isUnreadOnly }}
        onPress={inbox.toggleUnreadOnly}
        style={pill}
      />
    </View>
  )
}

export function BulkBar({ inbox }: { inbox: Inbox }) {
  const { folder, hasMarks } = inbox
  const needsMarks = { disabled: !hasMarks, style: [pill, !hasMarks && { opacity: 0.4 }] }
  return (
    <View style={bar}>
      <PillButton
        text={translate(inbox.showsAllMarked ? 'DeselectAll' : 'SelectAll')}
        onPress={inbox.toggleAll}
        style={pill}
      />
      {folder === 'Inbox' && (
        <PillButton text={translate('MarkAsReadMessage')} onPress={inbox.readMarked} {...needsMarks} />
      )}
      <PillButton
        text={translate(folder === 'Trash' ? 'MovetoInbox' : 'Delete')}
        onPress={inbox.removeMarked}
        {...needsMarks}
      />
    </View>
  )
}

export function TrashNotice() {
  const colors = useThemeColors()
  return (
    <View
      style={[
        row,
        { marginHorizontal: 16, padding: 12, borderRadius: 8, backgroundColor: colors.backgroundBackground1 },
      ]}
    >
      <ExclamationMessageIcon width={20} height={20} color={colors.textPrimary} />
      <Text variant="F400S14LH18" flex={1}>
        {translate('Messagesinthetrash')}
      </Text>
    </View>
  )
}

export function UndoBar() {
  const colors = useThemeColors()
  useEffect(() => announce(translate('MessageMovedToTrash')), [])
  return (
    <View
      role="alert"
      style={[
        row,
        { position: 'absolute', left: 16, right: 16, bottom: 16, paddingStart: 12, borderRadius: 8 },
        {
          borderStartWidth: 4,
          borderColor: colors.green00800B,
          backgroundColor: colors.backgroundBackground1,
        },
        { boxShadow: '0 2px 8px rgba(0, 0, 0, 0.2)' },
      ]}
    >
      <View style={{ padding: 4, borderRadius: 12, backgroundColor: colors.green00800B }}>
        <CheckIcon width={16} height={16} color={colors.lockedWhite} />
      </View>
      <Text variant="F400S14LH18" flex={1} paddingVertical="s">
        {translate('MessageMovedToTrash')}
      </Text>
      <Pressable
        role="button"
        onPress={undoRemoval}
        style={{ minHeight: 52, justifyContent: 'center', paddingHorizontal: 16 }}
      >
        <Text variant="F500S14" textDecorationLine="underline">
          {translate('Undo')}
        </Text>
      </Pressable>
    </View>
  )
}
