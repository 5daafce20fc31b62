import { useImperativeHandle, useRef, useState, type ReactNode, type Ref } from 'react'
import { Keyboard, Pressable, View } from 'react-native'
import { BusyFields } from '@/components/forms/BusyFields'
import { FieldError } from '@/components/forms/FieldError'
import { TextField } from '@/components/forms/TextField'
import { useFormDraft, useWhenAccepted } from '@/components/forms/useFormDraft'
import { useDeliberatePress } from '@/components/hooks/useDeliberatePress'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { Text } from '@/components/primitives/Text'
import { actOrOfferSignIn } from '@/components/routing/actOrOfferSignIn'
import { BottomSheetKeyboardAwareScrollView } from '@/components/sheets/BottomSheetKeyboardAwareScrollView'
import { Sheet, type SheetHandle } from '@/components/sheets/Sheet'
import { formDrafts } from '@/core/formDrafts'
import { translate } from '@/i18n/translate'
import { postReleaseReview, postReleaseReviewReply } from '@/state/api/releaseRequests'
import type { Review } from '@/state/records'
import { showFailure } from '@/state/request'
import type { ReviewPlace } from './ReviewCard'
import { row } from './Section'

const TOO_SHORT = 'Please write a review that is at least ten words long.'
/**
 * Some languages have no spaces between words. About two Chinese or Japanese characters make a word, or four letters of
 * Thai, Lao, Burmese or Khmer.
 */
const UNSPACED_WORD = /[\u3040-\u30ff\u3400-\u9fff]{1,2}|[\u0e00-\u0eff\u1000-\u109f\u1780-\u17ff]{1,4}/g
const isLongEnough = (text: string) => text.replace(UNSPACED_WORD, ' $&').trim().split(/\s+/).length >= 10

const places = {
  release: { height: '67%', keepsDraft: true, endsError: isLongEnough },
  master: { height: '50%', keepsDraft: false, endsError: () => true },
  all: { height: '100%', keepsDraft: false, endsError: isLongEnough },
} as const

type Posted = { review: Review; repliedTo?: number }

/** Keyed by the release or the review that they are about. */
const comments = formDrafts<{ comment: string; isFaulty: boolean }, Posted>()
const EMPTY = { comment: '', isFaulty: false }

export type ReviewSheetHandle = {
  /** For a reply to that review, or else for a new review. Offers sign-in while nobody is signed in. */
  open: (replyTo?: Review) => void
}

type ReviewSheetProps = {
  ref: Ref<ReviewSheetHandle>
  place: ReviewPlace
  /** The release that a new review is about; not needed where there are only replies. */
  releaseId?: number
  /** Given where the reviews of all versions are shown. */
  masterId?: number
  /** The stars that go with a new review. */
  rating?: ReactNode
  /** Called with what the service has accepted, and for a reply the id of the review that it answers. */
  onPosted?: (posted: Review, repliedTo?: number) => void
}

/** The sheet in which a review or a reply is written. A refused text stays in it. */
export function ReviewSheet({ ref, place, releaseId, masterId, rating, onPosted }: ReviewSheetProps) {
  const sheet = useRef<SheetHandle>(null)
  const [replyTo, setReplyTo] = useState<Review>()
  const targetOf = (review?: Review) => (review ? `review ${review.vellomiId}` : `release ${releaseId}`)
  // The sheet grows for the keyboard, which would cover a lower one.
  const [isTyping, setTyping] = useState(false)
  // Any review on the page may have been answered on an earlier visit.
  useWhenAccepted(comments, undefined, ({ review, repliedTo }, target) => {
    if (repliedTo !== undefined || target === targetOf()) onPosted?.(review, repliedTo)
  })

  useImperativeHandle(ref, () => ({
    open: (review) =>
      actOrOfferSignIn(() => {
        setReplyTo(review)
        sheet.current?.open()
      }),
  }))

  const closed = () => {
    Keyboard.dismiss()
    setTyping(false)
  }

  const post = async (comment: string): Promise<Posted | false> => {
    const of = masterId
      ? { type: 'master' as const, id: masterId }
      : { type: 'release' as const, id: releaseId ?? 0 }
    const sent = await (replyTo
      ? postReleaseReviewReply({ comment, reviewId: replyTo.vellomiId, of })
      : postReleaseReview({ comment, releaseID: releaseId ?? 0 }))
    if (sent.end === 'refused') showFailure(sent.error)
    return sent.end === 'done' && { review: sent.review, repliedTo: replyTo?.vellomiId }
  }

  const name = replyTo?.reviewer?.username
  return (
    <Sheet
      ref={sheet}
      title={translate('RateReview')}
      isFull
      height={isTyping ? '100%' : places[place].height}
      hasOwnHeader
      hasOwnScrolling
      onClose={closed}
    >
      <ReviewForm
        key={targetOf(replyTo)}
        target={targetOf(replyTo)}
        place={place}
        onFocus={() => setTyping(true)}
        close={() => sheet.current?.close()}
        post={post}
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
  /** The key of the text in `comments`. */
  target: string
  place: ReviewPlace
  onFocus: () => void
  close: () => void
  post: (comment: string) => Promise<Posted | false>
  children: ReactNode
}

function ReviewForm({ target, place, onFocus, close, post, children }: ReviewFormProps) {
  const colors = useThemeColors()
  const { keepsDraft, endsError } = places[place]
  const { values, change, isSending, send, cancel } = useFormDraft(comments, target, EMPTY, {
    isKept: keepsDraft,
  })
  const { comment, isFaulty } = values
  useWhenAccepted(comments, target, close)
  const save = useDeliberatePress(() => {
    if (isLongEnough(comment)) send(() => post(comment))
    else change({ isFaulty: true })
  })
  return (
    <>
      <View style={[row, { paddingHorizontal: 4, borderBottomWidth: 1, borderColor: colors.borderLight }]}>
        <HeaderButton label={translate('Cancel')} onPress={() => cancel(close)} />
        <Text role="heading" variant="F500S18" textAlign="center" flex={1}>
          {translate('RateReview')}
        </Text>
        <HeaderButton label={translate('Save')} isBusy={isSending} onPress={save} />
      </View>
      <BottomSheetKeyboardAwareScrollView
        bounces={false}
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
      >
        <View style={{ gap: 12, padding: 16 }}>
          {children}
          <BusyFields isBusy={isSending}>
            <TextField
              label={translate('Review')}
              multiline
              value={comment}
              aria-invalid={isFaulty}
              onFocus={onFocus}
              onChangeText={(text) => change({ comment: text, isFaulty: isFaulty && !endsError(text) })}
              style={{
                height: 150,
                lineHeight: 20,
                borderRadius: 8,
                borderColor: isFaulty ? colors.red : colors.black,
              }}
            />
          </BusyFields>
          {isFaulty && <FieldError message={TOO_SHORT} />}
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
    aria-label={label}
    aria-busy={isBusy}
    onPress={onPress}
    style={{ minWidth: 72, minHeight: 48, alignItems: 'center', justifyContent: 'center' }}
  >
    <Text variant="F400S16" color={isBusy ? 'textSecondary' : 'textPrimary'} textDecorationLine="underline">
      {label}
    </Text>
  </Pressable>
)
