import { useState } from 'react'

/** The value, or the last one there was while there is none. For slices that other screens empty or fill. */
export function useLast<Value>(value: Value | null | undefined | false): Value | undefined {
  const [last, setLast] = useState<Value>()
  if (value && value !== last) setLast(value)
  return value || last
}
