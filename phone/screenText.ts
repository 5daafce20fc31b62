// What is drawn, as lines for people to read.
import { StyleSheet } from 'react-native'
import type { ReactTestRendererJSON } from 'react-test-renderer'

export type Drawn = ReactTestRendererJSON
/** The text of a control is its name and its states. */
export type Line = { text: string; depth: number; control?: Drawn; name?: string }

/** The elements in a drawn one, without those that only measure or adorn. */
export const within = ({ children }: Drawn) =>
  (children ?? []).filter(
    (child): child is Drawn =>
      typeof child !== 'string' &&
      child.props['aria-hidden'] !== true &&
      child.props['importantForAccessibility'] !== 'no-hide-descendants',
  )

const textOf = (node: Drawn | string): string =>
  typeof node === 'string' ? node : (node.children ?? []).map(textOf).join('')

const labelOf = ({ props }: Drawn): string => props['accessibilityLabel'] ?? props['aria-label'] ?? ''

const roleOf = ({ props }: Drawn): string => props['role'] ?? props['accessibilityRole'] ?? 'control'

const isSwitch = ({ props }: Drawn) => typeof props['on'] === 'boolean'

function statesOf({ props }: Drawn) {
  const states = { ...props['accessibilityState'], on: props['on'] }
  return Object.entries(states).flatMap(([name, isSo]) => (isSo === true ? `(${name})` : []))
}

/** What a page of the web says. */
function webText({ uri, html = '' }: { uri?: string; html?: string }) {
  return uri ?? html.replace(/<(style|script)[^]*?<\/\1>|<[^>]+>/g, ' ')
}

const onOneLine = (text: string) => text.replace(/\s+/g, ' ').trim()

/** Each control has a line with all that it says. Others within it stand below it. */
export function linesOf(node: Drawn, depth = 0): Line[] {
  const { type, props } = node
  const label = labelOf(node)
  if (props['onClick'] || isSwitch(node)) {
    const inner = within(node).flatMap((child) => linesOf(child, depth + 1))
    // A press beside its text leads into a field.
    if (inner.some(({ text }) => text.startsWith('field '))) return inner
    const texts = inner.flatMap(({ control, text }) => (control || label.includes(text) ? [] : text))
    const words = [label, ...texts].filter(Boolean).join(' | ')
    const name = onOneLine(`${roleOf(node)} ${words}`)
    const text = [name, ...statesOf(node)].join(' ')
    return [{ text, name, depth, control: node }, ...inner.filter(({ control }) => control)]
  }
  const line = (words: string) => [{ text: onOneLine(words), depth }]
  if (type === 'Text') return line(textOf(node))
  if (type === 'TextInput') return line(`field ${label}: ${props['value'] ?? ''}`)
  if (type === 'WebView') return line(`web page ${webText(props['source'])}`)
  const rows = rowsOf(node, depth)
  return rows.length ? rows : line(label)
}

/** How FlatList marks a row, and how the lists do that place their rows themselves. */
function isListRow({ props }: Drawn) {
  const { position, top } = StyleSheet.flatten(props['style']) ?? {}
  return props['onFocusCapture'] !== undefined || (position === 'absolute' && typeof top === 'number')
}

/** Texts side by side, such as an amount and its label, share a line. Of a list's rows that are alike, two are there. */
function rowsOf(node: Drawn, depth: number) {
  const lines: Line[] = []
  const counts = new Map<string, number>()
  let left = 0
  let last: Drawn | undefined
  for (const child of within(node)) {
    const own = linesOf(child, depth)
    const kind = [...new Set(own.map(({ control }) => (control ? roleOf(control) : 'text')))].join()
    const isAlike = isListRow(child) && kind !== 'tab'
    const count = (counts.get(kind) ?? 0) + 1
    const line = lines.at(-1)
    if (isAlike) counts.set(kind, count)
    if (isAlike && count > 2) left++
    else if (child.type === 'Text' && last?.type === 'Text' && line) line.text += ` | ${own[0]?.text}`
    else lines.push(...own)
    last = child
  }
  if (left) lines.push({ text: `... and ${left} more`, depth })
  return lines.filter(({ text }) => text)
}
