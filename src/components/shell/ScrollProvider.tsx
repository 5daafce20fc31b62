import { createContext, useContext, useEffect, useState, type ReactNode, type RefObject } from 'react'
import type { ScrollView } from 'react-native'
import { accessibility } from '@/platform/accessibility'

/** A tab's main list, as far as the tab bar needs it. */
type ScrollableList = { scrollToIndex: (options: { index: number; animated?: boolean }) => unknown }

type ScrollSlots = [
  explore: RefObject<ScrollView | null>,
  collection: RefObject<ScrollableList | null>,
  wantlist: RefObject<ScrollableList | null>,
  profile: RefObject<ScrollView | null>,
]

type ScrollValue = {
  /** By the position of the tab: the view that a press on the tab brings back to its top. */
  scrollViewRefs: ScrollSlots
  reduceMotionEnabled: boolean
}

const emptySlots = (): ScrollSlots => [
  { current: null },
  { current: null },
  { current: null },
  { current: null },
]

const ScrollContext = createContext<ScrollValue>({ scrollViewRefs: emptySlots(), reduceMotionEnabled: false })

export function ScrollProvider({ children }: { children: ReactNode }) {
  const [scrollViewRefs] = useState(emptySlots)
  const reduceMotionEnabled = useReduceMotion()
  return <ScrollContext value={{ scrollViewRefs, reduceMotionEnabled }}>{children}</ScrollContext>
}

export const useScrollRefs = () => useContext(ScrollContext)

function useReduceMotion() {
  const [enabled, setEnabled] = useState(false)
  useEffect(() => {
    void accessibility.reduceMotion().then(setEnabled)
    return accessibility.onReduceMotionChanged(setEnabled)
  }, [])
  return enabled
}
