import { useNavigation } from '@react-navigation/native'
import { useEffect, useRef, useState } from 'react'
import { MessageSheet, type MessageSheetHandle } from '@/components/forms/MessageSheet'
import { useCartIcon } from '@/components/headers/CartButton'
import { CommonHeader } from '@/components/headers/CommonHeader'
import { useSignedInName } from '@/components/hooks/useSignedInName'
import { PagedList } from '@/components/lists/PagedList'
import { Page } from '@/components/loading/Page'
import { ErrorHandlerModal } from '@/components/notices/ErrorHandlerModal'
import { Text } from '@/components/primitives/Text'
import { AuthInteractionGuard } from '@/components/routing/AuthInteractionGuard'
import { useRouteParams } from '@/components/routing/navigate'
import { ROUTES } from '@/constants/routes'
import { AnalyticsGeneralEventKey as Event } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { translate } from '@/i18n/translate'
import { CheckListIcon, EmailIcon } from '@/icons'
import { useAppSelector } from '@/state/hooks'
import type { Identifier, Message } from '@/state/records'
import { Dialog } from '@/components/notices/Dialog'
import { EmptyNote } from '../common/EmptyNote'
import { FolderDrawer } from './FolderDrawer'
import type { FolderName } from './folders'
import { BulkBar, FilterBar, TitleBar, TrashNotice, UndoBar } from './InboxBars'
import { categorizeData } from './messageDates'
import { CHECK_BOX_ROOM, MessageItem } from './MessageItem'
import { SpamQuestion, type SpamQuestionHandle } from './SpamQuestion'
import { keyOf } from './useFolder'
import { useInbox, type Inbox } from './useInbox'

/** The signed-in user's messages, one folder at a time. */
export function Messages() {
  const userName = useSignedInName()
  return (
    <AuthInteractionGuard>
      {userName ? <Mailbox key={userName} /> : <Page title={translate('Messages')}>{null}</Page>}
    </AuthInteractionGuard>
  )
}

function Mailbox() {
  const inbox = useInbox()
  const { folder, selectionMode } = inbox
  const params = useRouteParams(ROUTES.MESSAGES)
  const navigation = useNavigation()
  const isTooNew = useAppSelector(
    (state) => state.userProfileReducer.getUserProfileSuccess.invalid_account_age,
  )
  const [isDrawerOpen, setDrawerOpen] = useState(false)
  const [showsAgeLimit, setShowsAgeLimit] = useState(false)
  const newMessage = useRef<MessageSheetHandle>(null)
  const spam = useRef<SpamQuestionHandle>(null)

  // An inbox that is open already gets new parameters each time a profile leads to it.
  useEffect(() => {
    if (!params?.fromProfile) return
    const timer = setTimeout(() => {
      if (navigation.isFocused()) newMessage.current?.open({ recipient: params.userName ?? '' })
    }, 1000)
    return () => clearTimeout(timer)
  }, [params, navigation])

  const chooseFolder = (chosen: FolderName) => {
    void logEvent(Event.INBOX_FILTER, { content: chosen })
    setDrawerOpen(false)
    inbox.choose(chosen)
  }
  const hideAgeLimit = () => setShowsAgeLimit(false)

  const header = (
    <CommonHeader
      titleText={translate('Messages')}
      {...useCartIcon()}
      SecondIconLogo={CheckListIcon}
      secondIconLabel={translate('SelectMode')}
      secondIconClick={() => (selectionMode ? inbox.endSelection() : inbox.startSelection())}
    />
  )

  return (
    <FolderDrawer
      isOpen={isDrawerOpen}
      active={folder}
      onChoose={chooseFolder}
      onOpen={() => setDrawerOpen(true)}
      onClose={() => setDrawerOpen(false)}
    >
      <Page header={header}>
        <TitleBar
          inbox={inbox}
          onWrite={() => (isTooNew ? setShowsAgeLimit(true) : newMessage.current?.open())}
        />
        {!selectionMode && <FilterBar inbox={inbox} onFolders={() => setDrawerOpen(true)} />}
        {selectionMode && inbox.list.items.length > 0 && <BulkBar inbox={inbox} />}
        {folder === 'Trash' && <TrashNotice />}
        <MessageList inbox={inbox} onMore={(message) => spam.current?.ask(message)} />
        {inbox.canUndo && <UndoBar />}

        <SpamQuestion ref={spam} isSpam={folder === 'Spam'} onConfirm={inbox.toggleSpam} />
        <MessageSheet
          ref={newMessage}
          onPressSend={() => void logEvent(Event.INBOX_MESSAGE_CREATE)}
          onCancel={() => void logEvent(Event.INBOX_MESSAGE_DELETE)}
        />
        <Dialog label={translate('InvalidAccountAgeTitle')} isOpen={showsAgeLimit} onClose={hideAgeLimit}>
          <ErrorHandlerModal
            title={translate('InvalidAccountAgeTitle')}
            message={translate('InvalidAccountAgeDescription')}
            firstButtonText={translate('GotIt')}
            firstButtonClickHandler={hideAgeLimit}
            onClose={hideAgeLimit}
          />
        </Dialog>
      </Page>
    </FolderDrawer>
  )
}

function MessageList({ inbox, onMore }: { inbox: Inbox; onMore: (message: Message) => void }) {
  const { selectionMode } = inbox
  const [openedRowId, setOpenedRowId] = useState<Identifier | null>(null)

  const tick = (message: Message) => {
    const event = inbox.isMarked(message)
      ? Event.INBOX_CLICK_ITEM_MENU_UNREAD
      : Event.INBOX_CLICK_ITEM_MENU_READ
    void logEvent(event, { item: message.id })
    inbox.toggleMark(message)
  }

  return (
    <PagedList
      list={inbox.list}
      keyOf={keyOf}
      sections={categorizeData}
      canRefresh={!selectionMode}
      empty={
        <EmptyNote
          Icon={EmailIcon}
          title={translate('NoMessages')}
          text={translate('NoMessageDescription')}
        />
      }
      // The last row clears the undo bar.
      contentContainerStyle={{ paddingHorizontal: 16, paddingBottom: 76 }}
      renderHeading={(title) => (
        <Text
          variant="F500S14"
          color="textSecondary"
          accessibilityRole="header"
          style={{ paddingTop: 12, paddingBottom: 8, paddingStart: selectionMode ? CHECK_BOX_ROOM : 0 }}
        >
          {title}
        </Text>
      )}
      renderItem={(item) => (
        <MessageItem
          item={item}
          isSelected={inbox.isMarked(item)}
          isOpening={inbox.opening === item.id}
          activeTab={inbox.folder}
          selectionMode={selectionMode}
          openedRowId={openedRowId}
          setOpenedRowId={setOpenedRowId}
          onPressItem={() => (selectionMode ? inbox.toggleMark(item) : inbox.open(item))}
          onLongPressItem={() => {
            inbox.toggleMark(item)
            inbox.startSelection()
          }}
          onChangeSelectedItem={() => tick(item)}
          onPressRead={() => inbox.toggleRead(item)}
          onPressDelete={() => inbox.remove(item)}
          onPressMore={() => onMore(item)}
        />
      )}
    />
  )
}
