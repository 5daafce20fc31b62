import type { Review, ReviewReply } from '@/state/records'

/** What the user has just answered to the review with that id. */
export type PostedReply = { reply: ReviewReply; to?: number }

/** Adds the user's new replies to the review they answer, until the loaded one has them. Replies have no ids to compare. */
export function withPosted(review: Review, posted: readonly PostedReply[]): Review {
  const replies = review.replies ?? []
  const isListed = ({ content, reviewer }: ReviewReply) =>
    replies.some(
      (other) => other?.content?.plain === content?.plain && other?.reviewer?.username === reviewer?.username,
    )
  const missing = posted.filter(({ reply, to }) => to === review.vellomiId && !isListed(reply))
  return missing.length ? { ...review, replies: [...replies, ...missing.map(({ reply }) => reply)] } : review
}
