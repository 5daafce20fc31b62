import { useLayoutEffect, type RefObject } from 'react'
import { View, type ViewProps } from 'react-native'

type OrderedRowProps = ViewProps & { index: number; ref: RefObject<View | null> }

const places = new WeakMap<Element, number>()

/** The list recycles its rows, but Tab and screen readers go through them in the order of the DOM. */
export function OrderedRow({ index, ref, ...props }: OrderedRowProps) {
  useLayoutEffect(() => {
    const row = ref.current as unknown as HTMLElement
    places.set(row, index)
    if (row.parentElement) putInOrder([...row.parentElement.children])
  }, [index, ref])
  return <View ref={ref} {...props} />
}

function putInOrder(rows: Element[]) {
  rows.sort((one, other) => (places.get(one) ?? 0) - (places.get(other) ?? 0))
  // A row that is moved in the DOM loses the focus, so the others are moved around it.
  const focused = rows.findIndex((row) => row.contains(document.activeElement))
  const fixed = focused < 0 ? rows.length >> 1 : focused
  for (let place = fixed + 1; place < rows.length; place++)
    if (rows[place - 1]!.nextElementSibling !== rows[place]) rows[place - 1]!.after(rows[place]!)
  for (let place = fixed - 1; place >= 0; place--)
    if (rows[place + 1]!.previousElementSibling !== rows[place]) rows[place + 1]!.before(rows[place]!)
}
