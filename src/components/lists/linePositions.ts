export type LineHeights = { header: number; row: number; shortRow?: number }

/**
 * Where the lines of a long list lie. Each kind of line (header, row, short row) has one height, so 50,000 of them
 * need no measuring.
 */
export function linePositions(
  lineCount: number,
  /** The places of the headers, in order. */
  headers: readonly number[],
  { header, row, shortRow = row }: LineHeights,
  /** The places of the short rows, in order. */
  shortRows: readonly number[] = [],
) {
  const offsetOf = (line: number) =>
    line * row + countBefore(headers, line) * (header - row) + countBefore(shortRows, line) * (shortRow - row)
  const isAmong = (places: readonly number[], line: number) => places[countBefore(places, line)] === line
  return {
    kindOf: (line: number): keyof LineHeights =>
      isAmong(headers, line) ? 'header' : isAmong(shortRows, line) ? 'shortRow' : 'row',
    offsetOf,
    height: offsetOf(lineCount),
    /** The line that lies at this offset; the first or the last one for an offset beyond them. */
    lineAt: (offset: number) => Math.max(0, firstPlace(lineCount, (line) => offsetOf(line) > offset) - 1),
  }
}

const countBefore = (places: readonly number[], line: number) =>
  firstPlace(places.length, (place) => places[place]! >= line)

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
