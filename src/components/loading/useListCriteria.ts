import { useState } from 'react'

/**
 * What a list is asked for, such as its sort and filter. `ask` changes some of it and loads the list again, also when
 * the choice is the same as before. `query` is for the hook that loads the list.
 */
export function useListCriteria<Criteria>(first: Criteria) {
  const [asked, setAsked] = useState({ criteria: first, round: 0 })
  return {
    criteria: asked.criteria,
    query: String(asked.round),
    ask: (change: Partial<Criteria>) =>
      setAsked(({ criteria, round }) => ({ criteria: { ...criteria, ...change }, round: round + 1 })),
  }
}
