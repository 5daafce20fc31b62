export const FAB_SIZE = 46
export const FAB_MARGIN = 8

export type Position = { x: number; y: number }

/** Where a floating button comes to rest when it is let go: at the nearer side, and inside the window. */
export const restingPlace = (
  { x, y }: Position,
  { width, height }: { width: number; height: number },
): Position => {
  'worklet'
  const farthest = (length: number) => length - FAB_SIZE - FAB_MARGIN
  return {
    x: x < width / 2 - FAB_SIZE / 2 ? FAB_MARGIN : farthest(width),
    y: Math.min(Math.max(y, FAB_MARGIN), farthest(height)),
  }
}
