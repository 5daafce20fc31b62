import type { RefObject } from 'react'
import type { LongListHandle } from './LongList'

export type ListSection = { title?: string; data: readonly unknown[] }

/** The handle of the list that the bar scrolls. */
export type ScrollableList = RefObject<Pick<LongListHandle, 'scrollToIndex'> | null>

const keyOf = ({ title }: ListSection) => title?.toUpperCase() || '#'

/** Where in the list each section's header row stands. */
export function headerPlaces(sections: readonly ListSection[]) {
  let next = 0
  return sections.map(({ data }) => {
    const place = next
    next += 1 + data.length
    return place
  })
}

/** The same by the sections' titles. Of sections with the same title the first one counts. */
export function getFlatListFullIndexMap(sections: readonly ListSection[]) {
  const positions = new Map<string, number>()
  for (const [index, place] of headerPlaces(sections).entries()) {
    const key = keyOf(sections[index]!)
    if (!positions.has(key)) positions.set(key, place)
  }
  return positions
}

export type LetterRule = {
  /** With more sections than this, only some of them get a letter. */
  most: number
  /** Steps over whole sections, in place of spreading the letters evenly. */
  hasWholeSteps?: boolean
}

/** The sections that get a letter, each with the position of its header row: the first, the last and some between. */
export function pickSections(sections: readonly ListSection[], { most, hasWholeSteps }: LetterRule) {
  const positions = getFlatListFullIndexMap(sections)
  const last = sections.length - 1
  const step = Math.max(1, (last - 1) / (most - 2))
  const between = Array.from({ length: most - 2 }, (_, index) =>
    Math.round((index + 1) * (hasWholeSteps ? Math.floor(step) : step)),
  )
  const picked =
    sections.length <= most
      ? sections
      : sections.filter((_, place) => place === 0 || place === last || between.includes(place))
  return picked.map((section) => ({ ...section, navIndex: positions.get(keyOf(section)) }))
}

export type DisplayedSection = ReturnType<typeof pickSections>[number]

/** Of the rows that are shown before a header, this much is scrolled out of sight. */
const HALF_A_ROW = 65

type ListScroll = { index: number; viewOffset?: number; flatlistRef: ScrollableList }

export const handleFlatListScroll = ({ flatlistRef, ...target }: ListScroll) =>
  flatlistRef.current?.scrollToIndex(target)

type SideBarItemsInput = {
  displayedSections: readonly DisplayedSection[]
  itemHeight: number
  /** Where on the screen the bar begins. */
  heightFromTop: number
  flatlistRef: ScrollableList
  /** How many rows before a section's header the list stops. */
  rowsBefore?: number
}

/** The letters of the bar: which touches each one takes, and what such a touch does. */
export const createSideBarItems = ({
  displayedSections,
  itemHeight,
  heightFromTop,
  flatlistRef,
  rowsBefore = 1,
}: SideBarItemsInput) =>
  displayedSections.map((section, place) => {
    const { navIndex } = section
    const enabled = navIndex !== undefined && section.data.length > 0
    const top = heightFromTop + itemHeight * place
    return {
      letter: keyOf(section),
      enabled,
      navIndex,
      condition: (y: number) => enabled && y >= top && y < top + itemHeight,
      handleTouch: () => {
        if (!enabled) return
        const index = Math.max(navIndex - rowsBefore, 0)
        handleFlatListScroll({ index, viewOffset: (navIndex - index) * HALF_A_ROW, flatlistRef })
      },
    }
  })
