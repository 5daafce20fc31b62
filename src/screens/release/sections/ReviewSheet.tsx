import { useImperativeHandle, useRef, useState, type ReactNode, type Ref } from 'react'
import { Keyboard, Pressable, View } from 'react-native'
import { TextField } from '@/components/forms/TextField'
import { useKeptForSignIn } from '@/components/forms/useDraft'
import { useFinalPress } from '@/components/hooks/useFinalPress'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { Text } from '@/components/primitives/Text'
import { actOrOfferSignIn } from '@/components/routing/actOrOfferSignIn'
import { BottomSheetKeyboardAwareScrollView } from '@/components/sheets/BottomSheetKeyboardAwareScrollView'
import { Sheet, type SheetHandle } from '@/components/sheets/Sheet'
import { sessionMap } from '@/core/sessionMap'
import { userMap } from '@/core/userMap'
import { translate } from '@/i18n/translate'
import { postReleaseReview, postReleaseReviewReply } from '@/state/api/releaseRequests'
import type { Review } from '@/state/records'
import { showFailure } from '@/state/request'
import type { ReviewPlace } from './ReviewCard'
import { row } from './Section'

const TOO_SHORT = 'Please write a review that is at least ten words long.'
/**
 * Some languages have no blanks between words. About two signs of Chinese and Japanese make one, and four letters of
 * Thai, Lao, Burmese and Khmer.
 */
const UNSPACED_WORD = /[\u3040-\u30ff\u3400-\u9fff]{1,2}|[\u0e00-\u0eff\u1000-\u109f\u1780-\u17ff]{1,4}/g
const isLongEnough = (text: string) => text.replace(UNSPACED_WORD, ' $&').trim().split(/\s+/).length >= 10

const places = {
  release: { height: '67%', keepsDraft: true, endsError: isLongEnough },
  master: { height: '50%', keepsDraft: false, endsError: () => true },
  all: { height: '100%', keepsDraft: false, endsError: isLongEnough },
} as const

type Sending = ReturnType<typeof postReleaseReview>

/** Texts that are being sent, or could not be. The sheet may have closed, and the page may have been left. */
const unsent = userMap<string, string>()
/** Those that are under way: a page that is opened meanwhile waits for them, and sends none again. */
const underWay = sessionMap<string, Sending>()

function post(target: string, comment: string, send: () => Sending) {
  unsent.set(target, comment)
  const sending = send().then((sent) => {
    if (sent.end === 'done' && unsent.get(target) === comment) unsent.delete(target)
    if (underWay.get(target) !== sending) return sent
    underWay.delete(target)
    if (sent.end === 'refused') showFailure(sent.error)
    return sent
  })
  underWay.set(target, sending)
  return sending
}

/** What is known of one text: what was typed since the page was opened, and how it stands with it. */
type Entry = { text?: string; isFaulty?: boolean; isSaving?: boolean }

export type ReviewSheetHandle = {
  /** For a reply to that review, or else for a new review. Offers sign-in while nobody is signed in. */
  open: (replyTo?: Review) => void
}

type ReviewSheetProps = {
  ref: Ref<ReviewSheetHandle>
  place: ReviewPlace
  /** The release that a new review is about; not needed where there are only replies. */
  releaseId?: number
  /** Where the reviews are those of all versions. */
  masterId?: number
  /** The stars that go with a new review. */
  rating?: ReactNode
  /** Told what the service has accepted, and for a reply the id of the review that it answers. */
  onPosted: (posted: Review, repliedTo?: number) => void
}

/** The sheet in which a review or a reply is written. A refused text stays in it. */
export function ReviewSheet({ ref, place, releaseId, masterId, rating, onPosted }: ReviewSheetProps) {
  const { height, keepsDraft, endsError } = places[place]
  const sheet = useRef<SheetHandle>(null)
  const [replyTo, setReplyTo] = useState<Review>()
  const targetOf = (review?: Review) => (review ? `review ${review.vellomiId}` : `release ${releaseId}`)
  const target = targetOf(replyTo)
  // Each review and each reply has a text of its own, since one may be written while another is being sent.
  const [entries, setEntries] = useState<Record<string, Entry | undefined>>({})
  const entry = entries[target]
  const change = (its: string, part: Entry) =>
    setEntries((now) => ({ ...now, [its]: { ...now[its], ...part } }))
  const openTarget = useRef<string>(undefined)
  // The sheet grows for the keyboard, which would cover a lower one.
  const [isTyping, setTyping] = useState(false)

  const follow = async (sending: Sending, answered?: Review) => {
    const its = targetOf(answered)
    change(its, { isSaving: true })
    const sent = await sending
    change(its, { isSaving: false })
    if (sent.end !== 'done') return
    change(its, { text: undefined })
    if (openTarget.current === its) sheet.current?.close()
    onPosted(sent.review, answered?.vellomiId)
  }

  useImperativeHandle(ref, () => ({
    open: (review) =>
      actOrOfferSignIn(() => {
        setReplyTo(review)
        openTarget.current = targetOf(review)
        const sending = underWay.get(targetOf(review))
        if (sending && !entries[targetOf(review)]?.isSaving) void follow(sending, review)
        sheet.current?.open()
      }),
  }))

  const closed = () => {
    Keyboard.dismiss()
    setTyping(false)
    openTarget.current = undefined
    if (!keepsDraft) change(target, { text: undefined, isFaulty: false })
  }

  const send = (comment: string) => {
    const of = masterId
      ? { type: 'master' as const, id: masterId }
      : { type: 'release' as const, id: releaseId ?? 0 }
    return replyTo
      ? postReleaseReviewReply({ comment, reviewId: replyTo.vellomiId, of })
      : postReleaseReview({ comment, releaseID: releaseId ?? 0 })
  }

  const save = (comment: string) => {
    if (underWay.has(target)) return
    if (!isLongEnough(comment)) return change(target, { isFaulty: true })
    void follow(
      post(target, comment, () => send(comment)),
      replyTo,
    )
  }

  const name = replyTo?.reviewer?.username
  return (
    <Sheet
      ref={sheet}
      title={translate('RateReview')}
      isFull
      height={isTyping ? '100%' : height}
      hasOwnHeader
      hasOwnScrolling
      onClose={closed}
    >
      <ReviewForm
        key={target}
        target={target}
        draft={entry?.text ?? unsent.get(target) ?? ''}
        hasError={!!entry?.isFaulty}
        isSaving={!!entry?.isSaving}
        onFocus={() => setTyping(true)}
        onChange={(text) => {
          // A refused text that is typed on is kept as it stands.
          if (unsent.has(target)) unsent.set(target, text)
          change(target, endsError(text) ? { text, isFaulty: false } : { text })
        }}
        onCancel={() => sheet.current?.close()}
        onSave={save}
      >
        <Text role="heading" variant="F500S16">
          {name ? `Reply to ${name}’s comment` : 'Rating'}
        </Text>
        {!replyTo && rating}
        {place === 'release' && (
          <Text role="heading" variant="F500S16">
            {translate('Review')}
          </Text>
        )}
      </ReviewForm>
    </Sheet>
  )
}

type ReviewFormProps = {
  /** Names the text. */
  target: string
  draft: string
  hasError: boolean
  isSaving: boolean
  onFocus: () => void
  onChange: (text: string) => void
  onCancel: () => void
  onSave: (text: string) => void
  children: ReactNode
}

function ReviewForm({
  target,
  draft,
  hasError,
  isSaving,
  onFocus,
  onChange,
  onCancel,
  onSave,
  children,
}: ReviewFormProps) {
  const colors = useThemeColors()
  // A sheet is drawn a moment after its screen, which is too late for the text of a field.
  const [comment, setComment] = useState(draft)
  useKeptForSignIn(unsent, target, comment || undefined)
  const save = useFinalPress(() => onSave(comment))
  return (
    <>
      <View style={[row, { paddingHorizontal: 4, borderBottomWidth: 1, borderColor: colors.borderLight }]}>
        <HeaderButton label={translate('Cancel')} onPress={onCancel} />
        <Text role="heading" variant="F500S18" textAlign="center" flex={1}>
          {translate('RateReview')}
        </Text>
        <HeaderButton label={translate('Save')} isBusy={isSaving} onPress={save} />
      </View>
      <BottomSheetKeyboardAwareScrollView
        bounces={false}
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
      >
        <View style={{ gap: 12, padding: 16 }}>
          {children}
          <TextField
            label={translate('Review')}
            multiline
            readOnly={isSaving}
            value={comment}
            aria-invalid={hasError}
            onFocus={onFocus}
            onChangeText={(text) => {
              setComment(text)
              onChange(text)
            }}
            style={{
              height: 150,
              lineHeight: 20,
              borderRadius: 8,
              borderColor: hasError ? colors.red : colors.black,
            }}
          />
          {hasError && (
            <Text role="alert" variant="F400S12" color="errorMain">
              {TOO_SHORT}
            </Text>
          )}
        </View>
      </BottomSheetKeyboardAwareScrollView>
    </>
  )
}

const HeaderButton = ({
  label,
  isBusy,
  onPress,
}: {
  label: string
  isBusy?: boolean
  onPress: () => void
}) => (
  <Pressable
    role="button"
    aria-busy={isBusy}
    onPress={onPress}
    style={{ minWidth: 72, minHeight: 48, alignItems: 'center', justifyContent: 'center' }}
  >
    <Text variant="F400S16" color={isBusy ? 'textSecondary' : 'textPrimary'} textDecorationLine="underline">
      {label}
    </Text>
  </Pressable>
)
