import { useLayoutEffect, type RefObject } from 'react'
import { View, type ViewProps } from 'react-native'

type OrderedRowProps = ViewProps & { index: number; ref: RefObject<View | null> }

const places = new WeakMap<Element, number>()

/** The list uses its rows again for others, but Tab and screen readers go through them as they stand in the page. */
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
  // A row that is moved loses the focus, so the others are put around it.
  const focused = rows.findIndex((row) => row.contains(document.activeElement))
  const fixed = focused < 0 ? rows.length >> 1 : focused
  for (let place = fixed + 1; place < rows.length; place++)
    if (rows[place - 1]!.nextElementSibling !== rows[place]) rows[place - 1]!.after(rows[place]!)
  for (let place = fixed - 1; place >= 0; place--)
    if (rows[place + 1]!.previousElementSibling !== rows[place]) rows[place + 1]!.before(rows[place]!)
}
