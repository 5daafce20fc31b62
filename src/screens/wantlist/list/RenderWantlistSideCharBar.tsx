import type { LetterRule, ListSection, ScrollableList } from '@/components/lists/alphabetBar'
import { RenderSideCharBar } from '@/components/lists/RenderSideCharBar'

const LETTERS: LetterRule = { most: 26, hasWholeSteps: true }

type Props = {
  scrollViewRef: ScrollableList
  sectionedData: { data: readonly ListSection[] }
  isEmpty: boolean
}

export function RenderWantlistSideCharBar({ scrollViewRef, sectionedData, isEmpty }: Props) {
  return (
    <RenderSideCharBar
      flatlistRef={scrollViewRef}
      sectionedData={sectionedData}
      letterRule={LETTERS}
      rowsBefore={1}
      highlightTime={200}
      isEmpty={isEmpty}
    />
  )
}
