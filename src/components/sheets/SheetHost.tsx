import { BottomSheetModalProvider } from '@gorhom/bottom-sheet'
import { Fragment, useEffect, useId, useSyncExternalStore, type ReactNode } from 'react'
import { subscribeTo } from '@/platform/subscribeTo'

let sheets: ReadonlyMap<string, ReactNode> = new Map()
const listeners = new Set<() => void>()

function put(id: string, sheet: ReactNode) {
  const next = new Map(sheets)
  if (sheet) next.set(id, sheet)
  else next.delete(id)
  sheets = next
  listeners.forEach((listener) => listener())
}

const subscribe = subscribeTo(listeners)

/**
 * Renders all bottom sheets. It is placed beside the screens and not around them, so that the first screen need not wait
 * for the sheet, gesture and animation packages.
 */
export function SheetHost() {
  const held = useSyncExternalStore(subscribe, () => sheets)
  return (
    <BottomSheetModalProvider>
      {[...held].map(([id, sheet]) => (
        <Fragment key={id}>{sheet}</Fragment>
      ))}
    </BottomSheetModalProvider>
  )
}

/** Hands a sheet to the host for as long as it is mounted. */
export function SheetPortal({ children }: { children: ReactNode }) {
  const id = useId()
  useEffect(() => put(id, children), [id, children])
  useEffect(() => () => put(id, null), [id])
  return null
}
