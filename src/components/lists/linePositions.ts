export type LineHeights = { header: number; row: number }

/**
 * Where the lines of a long list lie. All headers are equally high and so are all other lines, so that 50,000 of them
 * need no measuring.
 */
export function linePositions(
  lineCount: number,
  /** The places of the headers, in order. */
  headers: readonly number[],
  heights: LineHeights,
) {
  const offsetOf = (line: number) => {
    const before = firstPlace(headers.length, (place) => headers[place]! >= line)
    return before * heights.header + (line - before) * heights.row
  }
  return {
    offsetOf,
    height: offsetOf(lineCount),
    /** The line that lies at this offset; the first or the last one for an offset beyond them. */
    lineAt: (offset: number) => Math.max(0, firstPlace(lineCount, (line) => offsetOf(line) > offset) - 1),
  }
}

/** The first of `count` places that passes a test which all later ones pass too; `count` when none does. */
function firstPlace(count: number, test: (place: number) => boolean) {
  let [from, to] = [0, count]
  while (from < to) {
    const middle = (from + to) >> 1
    if (test(middle)) to = middle
    else from = middle + 1
  }
  return from
}
