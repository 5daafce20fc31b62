// Writes down what a page says, and what comes of pressing each of its controls.
import { screen } from '@testing-library/react-native'
import { DeviceEventEmitter, Platform } from 'react-native'
import { toMatchSnapshot, type Context } from 'jest-snapshot'
import { navigationRef } from '@/components/routing/navigate'
import { isUncovered } from '@/components/routing/openLayers'
import { noteRequests, stay, takeNotes } from './notes'
import { linesOf, within, type Drawn, type Line } from './screenText'
import { calm, pass } from './steps'

declare global {
  namespace jest {
    interface Matchers<R> {
      toBeAsWritten(): R
    }
  }
}

expect.extend({
  toBeAsWritten(text: string) {
    const result = toMatchSnapshot.call(this as unknown as Context, text)
    const { pass: isSame, message } = result as jest.CustomMatcherResult
    const area = this.testPath?.match(/rows\/\w+/)?.[0]
    const command = `npx jest -c phone/jest.config.cjs ${area} --selectProjects android -u`
    return { pass: isSame, message: () => `${message()}\n\nIf the new text is right: ${command}` }
  },
})

// Without quotes around it.
expect.addSnapshotSerializer({ test: (value) => typeof value === 'string', print: String })

const roots = () => [screen.toJSON() ?? []].flat()

const find = (nodes: Drawn[], isIt: (props: Drawn['props']) => boolean): Drawn | undefined => {
  for (const node of nodes) {
    const found = find(within(node), isIt) ?? (isIt(node.props) ? node : undefined)
    if (found) return found
  }
  return undefined
}

/** The screen in front, without the tabs and whatever lies over it. */
const page = () => find(roots(), ({ screenId }) => typeof screenId === 'string')

const controlsOf = (node: Drawn) => linesOf(node).filter(({ control }) => control)

const textsInSight = () =>
  roots()
    .flatMap((root) => linesOf(root))
    .map(({ text }) => text)

/** The first texts without the others. A text that is there twice has to be taken away twice. */
function without(texts: string[], others: string[]) {
  const left = [...others]
  return texts.filter((text) => {
    const index = left.indexOf(text)
    if (index >= 0) left.splice(index, 1)
    return index < 0
  })
}

/** Presses a control, says what has come of it, and closes what has come up. */
async function outcomeOf(line: Line, known: string[]) {
  await calm()
  takeNotes()
  const controls = controlsOf(page()!)
  const handler = line.control?.props['onClick']
  // What was drawn anew has the same name.
  const { control } =
    controls.find((other) => handler && other.control?.props['onClick'] === handler) ??
    controls.find((other) => other.name === line.name) ??
    {}
  if (!control) return ['is gone']
  const { onClick, onChange, on } = control.props
  const press = (value: boolean) => (onClick ? onClick() : onChange({ nativeEvent: { value } }))
  const before = textsInSight()
  press(!on)
  // Some act a second after the last tap.
  await pass(1500)
  // A sheet may have something to prepare, such as a picture to share.
  if (!isUncovered()) await pass(1500)
  const after = textsInSight()
  const come = without(after, before).filter((text) => text !== BACKDROP)
  const [gone, ...others] = without(before, after)
  const outcome = takeNotes()
  if (come.length)
    outcome.push(without(come, known).length ? `shows ${come.join(' | ')}` : 'shows what is here')
  if (!outcome.length && gone)
    outcome.push(`hides ${gone}${others.length ? ` and ${others.length} more` : ''}`)
  // What changes the page itself mostly changes it back, such as a switch or the button that has taken its place.
  if (isUncovered() && (come.length || gone) && !outcome.some((note) => /^(opens|sends)/.test(note))) {
    const other = come.length === 1 && controlsOf(page()!).find(({ text }) => text === come[0])
    if (other && other.control?.props['onClick'] !== onClick) other.control?.props['onClick']?.()
    else press(on)
  }
  // Back closes all but the video player.
  for (let tries = 0; tries < 5 && !isUncovered(); tries++) {
    const close =
      tries &&
      roots()
        .flatMap(controlsOf)
        .findLast(({ text }) => text === 'button Close')
    if (close) close.control?.props['onClick']()
    else DeviceEventEmitter.emit('hardwareBackPress')
    await pass(1000)
  }
  return outcome.length ? outcome : ['does nothing']
}

const BACKDROP = 'button Bottom sheet backdrop'

/**
 * Compares the page with what was written down of it. Its controls are pressed, so that a step after this one finds tabs
 * and switches changed.
 */
export async function writeDown() {
  const { currentTestName = '', snapshotState } = expect.getState()
  // The two phones say the same, and one of them is enough.
  if (Platform.OS !== 'android') return snapshotState.markSnapshotsAsCheckedForTest(currentTestName)

  await calm()
  const asked = takeNotes()
  if (asked.length) asked.push('')
  const lines = linesOf(page()!)
  const restore = stay()
  const { name } = navigationRef.getCurrentRoute()!
  noteRequests(name, { refusesWrites: true })
  const known = lines.map(({ text }) => text)
  const outcomes = new Map<Line, string[]>()
  // From the end, since a tab or a switch changes what follows it.
  for (const line of lines.toReversed())
    if (line.control && !line.control.props['accessibilityState']?.disabled)
      outcomes.set(line, await outcomeOf(line, known))
  noteRequests(name)
  restore()
  const text = [...asked, ...linesWith(outcomes, lines)].join('\n')
  expect(text.replaceAll(process.env['EXPO_PUBLIC_LOCAL_SERVICE']!, '')).toBeAsWritten()
}

/** Of controls in a row that open the same screen for different records, the first two are there. */
function linesWith(outcomes: Map<Line, string[]>, lines: Line[]) {
  const kindOf = (line?: Line) => line && /^opens [A-Z_]+ /.exec(outcomes.get(line)?.join() ?? '')?.[0]
  let alike = 0
  return lines.flatMap((line, i) => {
    const kind = kindOf(line)
    alike = kind && kind === kindOf(lines[i - 1]) ? alike + 1 : 0
    const indent = '  '.repeat(line.depth)
    if (alike > 1) return kind === kindOf(lines[i + 1]) ? [] : `${indent}... and ${alike - 1} more`
    const outcome = outcomes.get(line)
    if (!outcome) return indent + line.text
    const short = `${indent}${line.text} -> ${outcome.join(', ')}`
    return short.length <= 120 ? short : [indent + line.text, ...outcome].join(`\n${indent}    -> `)
  })
}
