import { useNavigation } from '@react-navigation/native'
import { useRef, useState, type ReactNode } from 'react'
import { Pressable, View } from 'react-native'
import { Button } from '@/components/buttons/Button'
import { MessageSheet, type MessageSheetHandle } from '@/components/forms/MessageSheet'
import { useCartIcon } from '@/components/headers/CartButton'
import { CommonHeader } from '@/components/headers/CommonHeader'
import { useSignedInName } from '@/components/hooks/useSignedInName'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { TabScrollView } from '@/components/lists/TabScrollView'
import { ErrorNotice } from '@/components/loading/ErrorNotice'
import { Loader } from '@/components/loading/Loader'
import { Page } from '@/components/loading/Page'
import { HTMLBlock } from '@/components/markup/HTMLBlock'
import { Text } from '@/components/primitives/Text'
import { isUncovered } from '@/components/routing/layers'
import { goBack, openScreen, useRouteParams } from '@/components/routing/navigate'
import { ActionSheet } from '@/components/sheets/ActionSheet'
import type { SheetHandle } from '@/components/sheets/Sheet'
import { ROUTES } from '@/constants/routes'
import { AnalyticsGeneralEventKey as Event } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { failureMessage } from '@/core/restClient'
import { translate, type TranslationKey } from '@/i18n/translate'
import { ThreeDotIcon } from '@/icons'
import { getMessageDetail } from '@/state/actions/messages'
import { useAppDispatch, useAppSelector } from '@/state/hooks'
import type { Identifier, Message } from '@/state/records'
import { messageDate } from './messageDates'
import { NoticeView } from './NoticeView'
import { isOfficial, isOfService, Sender } from './Sender'
import { spamLabel, SpamQuestion, type SpamQuestionHandle } from './SpamQuestion'
import { useMessageUpdate } from './useMessageUpdate'

/** One message, which the inbox has loaded before it opens this screen. */
export function MessageDetails() {
  const { item, activeTab } = useRouteParams(ROUTES.MESSAGES_DETAILS)
  const { loaded, isLoading, error, retry } = useLoadedMessage(item.id)
  const navigation = useNavigation()
  const update = useMessageUpdate()
  const userName = useSignedInName()
  const menu = useRef<SheetHandle>(null)
  const spam = useRef<SpamQuestionHandle>(null)
  const replySheet = useRef<MessageSheetHandle>(null)

  const message = loaded ?? item
  const { id, folder, subject, from_user: sender } = message
  const canReply = activeTab !== 'Sent' && !(isOfficial(sender) && folder === 'inbox')
  const isSpam = folder === 'spam'

  const leave = () => {
    if (navigation.isFocused()) goBack()
  }
  const report = async () => {
    await update([id], { spam: !isSpam })
    // Reloads the message, since the menu depends on its folder. Another message may be open by now.
    if (navigation.isFocused()) retry()
  }
  const markUnread = () => void update([id], { read: false }).then(() => isUncovered() && leave())
  const reply = () => {
    void logEvent(Event.INBOX_MESSAGE_CLICK_REPLY)
    replySheet.current?.open({ recipient: sender?.username ?? '', subject: subject ?? '' }, id)
  }
  const move = (deleted: boolean) => {
    if (deleted) void logEvent(Event.INBOX_MESSAGE_CLICK_DELETE)
    void update([id], { deleted })
    leave()
  }

  const canReport = !isOfService(sender) && item.folder !== 'sent' && folder !== 'trash'
  const actions = [
    { title: translate('MarkAsUnRead'), onPress: markUnread },
    ...(canReply ? [{ title: translate('Reply'), onPress: reply }] : []),
    ...(folder !== 'trash' ? [{ title: translate('Delete'), onPress: () => move(true) }] : []),
    ...(activeTab === 'Trash' ? [{ title: translate('MovetoInbox'), onPress: () => move(false) }] : []),
    ...(canReport ? [{ title: spamLabel(isSpam), onPress: () => spam.current?.ask(message) }] : []),
  ]

  const header = (
    <CommonHeader
      titleText={translate('Message')}
      {...useCartIcon()}
      SecondIconLogo={MenuIcon}
      secondIconLabel={translate('ActionsMenu')}
      secondIconClick={() => menu.current?.open()}
    />
  )

  return (
    <Page header={header}>
      {isLoading ? (
        <Loader />
      ) : (
        <TabScrollView>
          <Envelope item={item} message={message} />
          <View style={{ gap: 12, padding: 16 }}>
            <Label name="Message" />
            {loaded ? (
              <Body message={loaded} />
            ) : (
              <ErrorNotice message={failureMessage(error)} error={error} onRetry={retry} />
            )}
            {isOfService(sender) && (
              <Text variant="F400S14lh20" textAlign="center" textDecorationLine="underline">
                {translate('ClickToUnsubscribe')}
              </Text>
            )}
            <View style={{ flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', columnGap: 12 }}>
              {canReply && userName !== sender?.username && (
                <Button label={translate('Reply')} onPress={reply} />
              )}
              {folder === 'trash' && (
                <Button variant="outline" label={translate('MovetoInbox')} onPress={() => move(false)} />
              )}
            </View>
          </View>
        </TabScrollView>
      )}
      <ActionSheet ref={menu} title={translate('ActionsMenu')} actions={actions} />
      <SpamQuestion ref={spam} isSpam={isSpam} closesOnBackdropPress onConfirm={() => void report()} />
      <MessageSheet ref={replySheet} keepsText />
    </Page>
  )
}

/** The slice holds the message that was opened last, on any tab, so the screen keeps its own. */
function useLoadedMessage(id: Identifier) {
  const dispatch = useAppDispatch()
  const {
    getMessageDetailSuccess: held,
    getMessageDetailLoading,
    getMessageDetailError: error,
  } = useAppSelector((state) => state.getMessageDetail)
  const [loaded, setLoaded] = useState<Message>()
  if (held && held !== loaded && String(held.id) === String(id)) setLoaded(held)
  return {
    loaded,
    isLoading: !loaded && getMessageDetailLoading,
    error,
    retry: () => void dispatch(getMessageDetail({ messageID: id })),
  }
}

/** The sender or recipient, the date and the subject. */
function Envelope({ item, message }: { item: Message; message: Message }) {
  const isSent = item.folder === 'sent'
  const party = isSent ? message.to_user : message.from_user
  const openProfile = () => {
    if (!party?.username) return
    void logEvent(Event.INBOX_MESSAGE_CLICK_USER)
    openScreen(ROUTES.PUBLIC_PROFILE, { userName: party.username })
  }
  return (
    <>
      <Pressable role="button" onPress={openProfile}>
        <Line name={isSent ? 'To' : 'From'}>
          <Sender user={party} badgeOf={item.from_user} />
        </Line>
      </Pressable>
      <Line name={isSent ? 'Sent' : 'Received'}>
        <Text variant="F400S14LH18" flexShrink={1}>
          {messageDate(item.timestamp)}
        </Text>
      </Line>
      <Line name="Subject">
        <Text variant="F500S14" lineHeight={20} flexShrink={1}>
          {message.subject}
        </Text>
      </Line>
    </>
  )
}

function Line({ name, children }: { name: TranslationKey; children: ReactNode }) {
  const colors = useThemeColors()
  return (
    <View
      style={[
        {
          flexDirection: 'row',
          alignItems: 'center',
          gap: 8,
          minHeight: 44,
          marginHorizontal: 16,
          paddingVertical: 8,
        },
        { borderBottomWidth: 1, borderColor: colors.borderLight },
      ]}
    >
      <Label name={name} />
      {children}
    </View>
  )
}

const Label = ({ name }: { name: TranslationKey }) => (
  <Text variant="F400S14lh20">{`${translate(name)}:`}</Text>
)

function Body({ message: { type, body } }: { message: Message }) {
  if (!body) return null
  return type === 'user-message' ? (
    <HTMLBlock html={`<p>${body}</p>`} variant="F400S16" />
  ) : (
    <NoticeView html={body} />
  )
}

const MenuIcon = () => <ThreeDotIcon horizontal color={useThemeColors().textPrimary} />
