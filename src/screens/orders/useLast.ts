import { useState } from 'react'

/** The value or, while there is none, the last one. For slices that other screens empty or fill. */
export function useLast<Value>(value: Value | null | undefined | false): Value | undefined {
  const [last, setLast] = useState<Value>()
  if (value && value !== last) setLast(value)
  return value || last
}
