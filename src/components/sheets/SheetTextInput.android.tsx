import { BottomSheetTextInput } from '@gorhom/bottom-sheet'
import { useLayoutEffect, useRef, type ComponentRef } from 'react'
import type { TextInputProps } from 'react-native'

const ownTouches = { enabled: false }

/** A finger that scrolls the text must not pull the sheet along, so the gesture package leaves the field alone. */
export function SheetTextInput(props: TextInputProps) {
  const field = useRef<ComponentRef<typeof BottomSheetTextInput>>(null)
  // When a focused field unmounts, Android moves the focus to a field on the page, which would get the next letters.
  useLayoutEffect(() => () => field.current?.blur(), [])
  return <BottomSheetTextInput ref={field} {...props} {...ownTouches} />
}
