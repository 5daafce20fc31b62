import type { ReactNode } from 'react'

/** Shows its children without letting anybody use them, by touch, keyboard or screen reader. */
export function Inert({ isActive = true, children }: { isActive?: boolean; children: ReactNode }) {
  return (
    <div inert={isActive} style={{ display: 'flex', flexDirection: 'column', flex: 1, minHeight: 0 }}>
      {children}
    </div>
  )
}
