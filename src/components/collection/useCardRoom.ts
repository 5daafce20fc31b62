import { useWindowDimensions } from 'react-native'

const PADDING = 12
const TITLE = 18

/**
 * The lines for the title of a collected or wanted record, and the least height of its card. All cards are as high as
 * one with every line, whose texts below the title are that high, or the gaps between them would differ.
 */
export function useCardRoom(texts: number) {
  const { fontScale, width } = useWindowDimensions()
  // Large text and a narrow phone leave too little of a title in one line.
  const titleLines = width / fontScale < 340 ? 2 : 1
  return { titleLines, minHeight: PADDING + fontScale * (titleLines * TITLE + texts) }
}
