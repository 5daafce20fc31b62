export type MessageDraft = { recipient: string; subject: string; body: string }
export type MessageField = keyof MessageDraft

export const EMPTY_DRAFT: MessageDraft = { recipient: '', subject: '', body: '' }

/** The lengths that the service takes, counted as typed. */
export const messageLimits = {
  subject: { min: 5, max: 80 },
  body: { min: 10, max: 1600 },
  recipient: { min: 1, max: Infinity },
} satisfies Record<MessageField, { min: number; max: number }>

/** The fields that keep a message from being sent. */
export const wrongFields = (draft: MessageDraft): MessageField[] =>
  (['subject', 'body', 'recipient'] as const).filter((field) => {
    const { min, max } = messageLimits[field]
    return draft[field].length < min || draft[field].length > max
  })
