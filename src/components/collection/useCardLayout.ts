import { useWindowDimensions } from 'react-native'

const PADDING = 12
const TITLE = 18

/**
 * How many lines the title of a collected or wanted record gets, and the minimum height of its card. Every card is as
 * high as one with all lines, or the gaps between them would differ. `texts` is the height of the texts below the title.
 */
export function useCardLayout(texts: number) {
  const { fontScale, width } = useWindowDimensions()
  // Large text and a narrow phone leave too little of a title in one line.
  const titleLines = width / fontScale < 340 ? 2 : 1
  return { titleLines, minHeight: PADDING + fontScale * (titleLines * TITLE + texts) }
}
