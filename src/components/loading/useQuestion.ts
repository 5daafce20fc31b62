import { useState } from 'react'

/**
 * What a list is asked for, such as its sort and filter. `ask` changes some of it and loads the list again, also when
 * the choice is the same as before. `query` is for the hook that loads the list.
 */
export function useQuestion<Question>(first: Question) {
  const [asked, setAsked] = useState({ question: first, round: 0 })
  return {
    question: asked.question,
    query: String(asked.round),
    ask: (change: Partial<Question>) =>
      setAsked(({ question, round }) => ({ question: { ...question, ...change }, round: round + 1 })),
  }
}
