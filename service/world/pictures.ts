import type { Picture } from './types.ts'

/** The pictures of a record, the main one first. */
export function pictures(kind: Picture['kind'], id: number, count: number): Picture[] {
  return Array.from({ length: count }, (_, number) => ({ kind, id, number, width: 600, height: 600 }))
}
