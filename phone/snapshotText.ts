// Formats the walk's snapshots, so that people can read them.
import type { Line } from './screenText'

/** What a press did, what it brought up, and whether that contains more controls to press, as a sheet does. */
export type Outcome = { notes: string[]; shown: Entry[]; leadsOn?: boolean }
export type Entry = Line & { outcome?: Outcome }

const WIDTH = 120

const isEntered = ({ outcome }: Entry) => outcome?.shown.some((entry) => entry.outcome) ?? false

/** Of successive controls that open the same screen or the same kind of sheet, only two are listed. */
export function textOf(lines: Entry[], indent = ''): string {
  const runs: [Entry, ...Entry[]][] = []
  for (const line of lines) {
    const run = runs.at(-1)
    if (run && areAlike(run.at(-1), line)) run.push(line)
    else runs.push([line])
  }
  const texts = runs.flatMap((run) => {
    const start = indent + '  '.repeat(run[0].depth)
    const best = run.some(isEntered) ? run.filter(isEntered) : run
    const shown = run.length > 2 ? best.slice(0, 2) : run
    const left = run.length - shown.length
    return [
      ...shown.map((line) => start + entryText(line, start)),
      ...(left ? [`${start}... and ${left} more`] : []),
    ]
  })
  return texts.join('\n')
}

function areAlike(one?: Entry, other?: Entry) {
  const [screen, otherScreen] = [one, other].map(
    (line) => line?.outcome?.notes.join().match(/^opens (the|[A-Z_]+) /)?.[0],
  )
  return screen ? screen === otherScreen : areAlikeSheets(one?.outcome, other?.outcome)
}

const textOfAny = ({ text }: Line) => text.replace(' (current)', '')

/** Whether two sheets differ only in their content, such as the players of two videos. */
export function areAlikeSheets(one?: Outcome, other?: Outcome) {
  if (!one?.leadsOn || !other?.leadsOn) return false
  const texts = new Set(one.shown.map(textOfAny))
  const same = other.shown.filter((line) => texts.has(textOfAny(line)))
  return same.length >= 0.75 * Math.max(one.shown.length, other.shown.length)
}

function entryText({ text, outcome }: Entry, indent: string): string {
  if (!outcome) return text
  const { notes, shown } = outcome
  const isPlain = !shown.some((entry) => entry.outcome)
  const all = shown.length ? [...notes, `shows ${shown.map((entry) => entry.text).join(' | ')}`] : notes
  const short = `${text} -> ${all.join(', ')}`
  if (isPlain && (indent + short).length <= WIDTH) return short

  const arrow = `\n${indent}    -> `
  const inOneLine = isPlain && (arrow + all.at(-1)).length <= WIDTH
  if (!shown.length || inOneLine) return [text, ...all].join(arrow)
  const start = `${indent}       `
  return [text, ...notes, `shows ${textOf(withTexts(shown), start).trimStart()}`].join(arrow)
}

/** Appends texts to the control or text before them, as long as there is room. */
function withTexts(entries: Entry[]) {
  const rows: Entry[] = []
  for (const { depth: _, ...entry } of entries) {
    const last = rows.at(-1)
    if (last && !last.outcome && !entry.control && last.text.length + entry.text.length < 100)
      rows[rows.length - 1] = { ...last, text: `${last.text} | ${entry.text}` }
    else rows.push({ ...entry, depth: 0 })
  }
  return rows
}
