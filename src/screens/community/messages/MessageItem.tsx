import { useEffect, useRef, useState } from 'react'
import { ActivityIndicator, Pressable, View, type GestureResponderEvent } from 'react-native'
import Swipeable, { type SwipeableMethods } from 'react-native-gesture-handler/ReanimatedSwipeable'
import { CustomCheckBox } from '@/components/forms/CustomCheckBox'
import { Text } from '@/components/primitives/Text'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { translate } from '@/i18n/translate'
import type { Identifier, Message } from '@/state/records'
import { useTheme } from '@/theme/ThemeProvider'
import type { FolderName } from './folders'
import { messageAge } from './messageDates'
import { Sender } from './Sender'

/** The width that the check box takes in front of a row. */
export const CHECK_BOX_ROOM = 34

type MessageItemProps = {
  item: Message
  isSelected: boolean
  /** The message is being loaded after a tap. */
  isOpening: boolean
  activeTab: FolderName
  selectionMode: boolean
  openedRowId: Identifier | null
  setOpenedRowId: (id: Identifier | null) => void
  onPressMore: () => void
  onPressRead: () => void
  onPressDelete: () => void
  onChangeSelectedItem: () => void
  onPressItem: () => void
  onLongPressItem: () => void
}

function actionsOf({ item, activeTab, onPressMore, onPressRead, onPressDelete }: MessageItemProps) {
  if (item.title) return []
  if (activeTab === 'Trash')
    return [{ label: translate('MovetoInbox'), color: 'interactive', run: onPressDelete }] as const
  const remove = { label: translate('Delete'), color: 'red', run: onPressDelete } as const
  if (activeTab === 'Sent') return [remove]
  return [
    { label: translate('More'), color: 'grey2', run: onPressMore },
    { label: translate(item.read ? 'Unread' : 'Read'), color: 'interactive', run: onPressRead },
    remove,
  ] as const
}

/** One message of the inbox, with the actions that a swipe reveals. */
export function MessageItem(props: MessageItemProps) {
  const { item, isSelected, selectionMode, openedRowId, setOpenedRowId } = props
  const { colors, isDark } = useTheme()
  const swipe = useRef<SwipeableMethods>(null)
  const [isOpen, setOpen] = useState(false)
  const downAt = useRef<number>(null)
  const actions = actionsOf(props)

  // Another row has opened, or the list has recycled this one for another message.
  useEffect(() => {
    if (isOpen && openedRowId !== item.id) swipe.current?.close()
  }, [isOpen, openedRowId, item.id])

  const opens = () => {
    void logEvent(AnalyticsGeneralEventKey.INBOX_CLICK_ITEM_MENU)
    setOpenedRowId(item.id)
    setOpen(true)
  }
  const closes = () => {
    setOpen(false)
    if (openedRowId === item.id) setOpenedRowId(null)
  }
  // With a mouse a swipe also presses the row.
  const press = (event: GestureResponderEvent) => {
    const hasSwiped = downAt.current !== null && Math.abs(event.nativeEvent.pageX - downAt.current) > 10
    downAt.current = null
    if (!hasSwiped) props.onPressItem()
  }

  const renderActions = () => (
    <View aria-hidden={!isOpen} style={{ flexDirection: 'row' }}>
      {actions.map(({ label, color, run }) => (
        <Pressable
          key={label}
          role="button"
          disabled={!isOpen}
          onPress={() => {
            run()
            swipe.current?.close()
          }}
          style={{ width: 75, justifyContent: 'center', padding: 4, backgroundColor: colors[color] }}
        >
          <Text variant="F500S14" color="lockedWhite" textAlign="center">
            {label}
          </Text>
        </Pressable>
      ))}
    </View>
  )

  return (
    <View style={{ flexDirection: 'row', paddingBottom: 8 }}>
      {selectionMode && (
        <Pressable
          aria-hidden
          tabIndex={-1}
          onPress={props.onChangeSelectedItem}
          style={{ width: CHECK_BOX_ROOM, justifyContent: 'center' }}
        >
          <CustomCheckBox selected={isSelected} />
        </Pressable>
      )}
      <Swipeable
        ref={swipe}
        enabled={actions.length > 0}
        friction={2}
        rightThreshold={30}
        overshootRight={false}
        renderRightActions={renderActions}
        onSwipeableWillOpen={opens}
        onSwipeableWillClose={closes}
        containerStyle={{ flex: 1, borderWidth: 1, borderRadius: 8, borderColor: colors.borderColor }}
      >
        <Pressable
          testID="message-item"
          {...(selectionMode ? { role: 'checkbox', 'aria-checked': isSelected } : { role: 'button' })}
          accessibilityHint={item.read ? '' : translate('Unread')}
          // Screen readers can't swipe.
          accessibilityActions={actions.map(({ label }) => ({ name: label, label }))}
          onAccessibilityAction={({ nativeEvent }) =>
            actions.find(({ label }) => label === nativeEvent.actionName)?.run()
          }
          onPointerDown={({ nativeEvent }) => {
            downAt.current = nativeEvent.pageX
          }}
          onPress={press}
          onLongPress={props.onLongPressItem}
          style={{
            flexDirection: 'row',
            gap: 8,
            padding: 12,
            paddingStart: 8,
            backgroundColor: colors.backgroundDefault,
          }}
        >
          <View style={{ width: 8, paddingTop: 6 }}>
            {!item.read && (
              <View
                role="img"
                aria-label={translate('Unread')}
                style={{
                  height: 8,
                  borderRadius: 4,
                  backgroundColor: isDark ? colors.navyBlue : colors.secondary,
                }}
              />
            )}
          </View>
          <View style={{ flex: 1, gap: 4 }}>
            <View
              style={{
                flexDirection: 'row',
                flexWrap: 'wrap',
                alignItems: 'center',
                justifyContent: 'space-between',
                columnGap: 8,
              }}
            >
              <Sender user={item.from_user} />
              {props.isOpening ? (
                <ActivityIndicator aria-hidden color={colors.textSecondary} />
              ) : (
                <Text variant="F400S12" color="textSecondary">
                  {messageAge(item)}
                </Text>
              )}
            </View>
            <Text variant="F400S14LH18" numberOfLines={2}>
              {item.subject}
            </Text>
          </View>
        </Pressable>
      </Swipeable>
    </View>
  )
}
