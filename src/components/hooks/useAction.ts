import { useEffect, useEffectEvent } from 'react'
import { beforeAction } from '@/state/actionListeners'
import type { Creator } from '@/state/slice'

/** Acts whenever this action is dispatched, wherever it comes from, even while the screen is out of sight. */
export function useAction<Payload>({ type }: Creator<Payload>, act: (payload: Payload) => void) {
  const happened = useEffectEvent(act)
  useEffect(() => beforeAction(type, (payload: Payload) => happened(payload)), [type])
}
