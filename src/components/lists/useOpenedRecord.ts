import { useEffect, useEffectEvent } from 'react'
import { useStore } from 'react-redux'
import type { RootState } from '@/state/store'

/** Calls `onRead` with each record that its own page reads into the store, also while the list is out of sight. */
export function useOpenedRecord<Item>(
  select: (state: RootState) => Item | null,
  onRead: (record: Item) => void,
) {
  const store = useStore<RootState>()
  const read = useEffectEvent(onRead)
  const current = useEffectEvent(() => select(store.getState()))
  useEffect(() => {
    let last = current()
    return store.subscribe(() => {
      const record = current()
      if (record && record !== last) read(record)
      last = record
    })
  }, [store])
}
