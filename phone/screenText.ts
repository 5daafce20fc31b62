// What is drawn, as lines for people to read.
import { StyleSheet } from 'react-native'
import type { ReactTestRendererJSON } from 'react-test-renderer'
import { withNames } from './recordNames'

export type Drawn = ReactTestRendererJSON
/** The text of a control is its name and its states. */
export type Line = { text: string; depth: number; control?: Drawn; field?: Drawn; name?: string }

/** The child elements, without those that only measure or decorate. What lies beneath a sheet is included. */
export const within = ({ children }: Drawn) =>
  (children ?? []).filter(
    (child): child is Drawn =>
      typeof child !== 'string' &&
      child.props['aria-hidden'] !== true &&
      (child.props['importantForAccessibility'] !== 'no-hide-descendants' ||
        child.props['testID'] === 'beneath-sheets'),
  )

const textOf = (node: Drawn | string): string =>
  typeof node === 'string' ? node : (node.children ?? []).map(textOf).join('')

const labelOf = ({ props }: Drawn): string => props['accessibilityLabel'] ?? props['aria-label'] ?? ''

const roleOf = ({ props }: Drawn): string => props['role'] ?? props['accessibilityRole'] ?? 'control'

/** The handler of a press. A link within a text has no view of its own. */
export const pressOf = ({ type, props }: Drawn) =>
  props['onClick'] ?? (type === 'Text' ? props['onPress'] : undefined)

const isSwitch = ({ props }: Drawn) => typeof props['on'] === 'boolean'

function statesOf({ props }: Drawn) {
  const states = { ...props['accessibilityState'], on: props['on'], current: props['aria-current'] }
  return Object.entries(states).flatMap(([name, isSo]) => (isSo === true ? `(${name})` : []))
}

/** What a page of the web says. */
function webText({ uri, html = '' }: { uri?: string; html?: string }) {
  return uri ?? html.replace(/<(style|script)[^]*?<\/\1>|<[^>]+>/g, ' ')
}

const onOneLine = (text: string) => withNames(text.replace(/\s+/g, ' ').trim())

/** Each control gets a line with everything that it says. Controls inside it follow below. */
export function linesOf(node: Drawn, depth = 0): Line[] {
  const { type, props } = node
  const label = labelOf(node)
  const line = (words: string): Line[] => [{ text: onOneLine(words), depth }]
  if (pressOf(node) || isSwitch(node)) {
    const inner = within(node).flatMap((child) => linesOf(child, depth + 1))
    // This control only moves the focus to the field inside it.
    if (inner.some(({ field }) => field)) return inner
    const own = type === 'Text' ? line(textOf(node)) : inner
    const texts = own.flatMap(({ control, text }) => (control || label.includes(text) ? [] : text))
    const words = [label, ...texts].filter(Boolean).join(' | ')
    const name = onOneLine(`${roleOf(node)} ${words}`)
    const text = [name, ...statesOf(node)].join(' ')
    return [{ text, name, depth, control: node }, ...inner.filter(({ control }) => control)]
  }
  if (type === 'Text') {
    const links = within(node).flatMap((child) => linesOf(child, depth + 1))
    return [...line(textOf(node)), ...links.filter(({ control }) => control)]
  }
  if (type === 'TextInput')
    return [{ text: onOneLine(`field ${label}: ${props['value'] ?? ''}`), name: label, depth, field: node }]
  if (type === 'WebView') return line(`web page ${webText(props['source'])}`)
  const rows = rowsOf(node, depth)
  return rows.length ? rows : line(label)
}

/** Rows of a FlatList have this prop; lists that position their rows themselves use this style. */
function isListRow({ props }: Drawn) {
  const { position, top } = StyleSheet.flatten(props['style']) ?? {}
  return props['onFocusCapture'] !== undefined || (position === 'absolute' && typeof top === 'number')
}

const kindOf = (lines: Line[]) =>
  [...new Set(lines.map(({ control }) => (control ? roleOf(control) : 'text')))].join()

/** More items of one kind than this are a list, such as the tracks of a box set or all countries. */
const MANY = 20

/** Texts that belong together, such as an amount and its label, share a line. Only two of a list's similar rows are shown. */
function rowsOf(node: Drawn, depth: number): Line[] {
  const lines: Line[] = []
  const counts = new Map<string, number>()
  let left = 0
  let last: Drawn | undefined
  const rows = within(node).map((child) => ({ child, own: linesOf(child, depth) }))
  const kinds = rows.map(({ own }) => kindOf(own))
  for (const [i, { child, own }] of rows.entries()) {
    const kind = kinds[i]!
    const isAlike =
      (isListRow(child) && kind !== 'tab') || kinds.filter((other) => other === kind).length > MANY
    const count = (counts.get(kind) ?? 0) + 1
    const line = lines.at(-1)
    if (isAlike) counts.set(kind, count)
    if (isAlike && count > 2) left++
    else if (child.type === 'Text' && last?.type === 'Text' && line && !line.control && own.length === 1)
      line.text += ` | ${own[0]?.text}`
    else lines.push(...own)
    last = child
  }
  if (left) lines.push({ text: `... and ${left} more`, depth })
  const full = lines.filter(({ text }) => text)
  const isRow = StyleSheet.flatten(node.props['style'])?.flexDirection === 'row'
  // A screen reader reads an accessible element as a whole.
  const isOne = node.props['accessible'] || (isRow && rows.every(({ own }) => own.length < 2))
  if (!isOne || full.length < 2 || full.some(({ control, field }) => control ?? field)) return full
  return [{ text: full.map(({ text }) => text).join(' | '), depth }]
}
