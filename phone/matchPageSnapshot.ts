// The snapshot of a page: what it says, and what comes of pressing each of its controls.
import { screen } from '@testing-library/react-native'
import { DeviceEventEmitter, Platform, StyleSheet } from 'react-native'
import { toMatchSnapshot, type Context } from 'jest-snapshot'
import { isUncovered, lastLayerChange } from '@/components/routing/layers'
import { navigationRef } from '@/components/routing/navigate'
import { look } from './faults'
import { noteRequests, stay, takeNotes } from './notes'
import { loadNames } from './recordNames'
import { linesOf, pressOf, within, type Drawn, type Line } from './screenText'
import { areAlikeSheets, textOf, type Entry, type Outcome } from './snapshotText'
import { advanceTime, turnBackClock, waitUntilQuiet } from './steps'

/** Fails with the lines that differ. */
function compare(text: string) {
  const state = expect.getState()
  const result = toMatchSnapshot.call(state as unknown as Context, text) as jest.CustomMatcherResult
  if (result.pass) return
  // Jest's summary would name a command that is not there, and a stack would add lines of this file.
  state.snapshotState.unmatched = 0
  const area = state.testPath?.match(/phone\/\w+\/\w+/)?.[0]
  const difference = result.message().replace(/^.*toMatchSnapshot.*\n\n/, '')
  const error = new Error(
    `${difference}\n\nIf the new text is right, accept it with\n\n  LC_ALL=en_US.UTF-8 npx jest -c phone/jest.config.cjs ${area} --selectProjects android -u\n`,
  )
  error.stack = error.message
  throw error
}

// Prints texts without quotes.
expect.addSnapshotSerializer({ test: (value) => typeof value === 'string', print: String })

const find = (nodes: Drawn[], isIt: (props: Drawn['props']) => boolean): Drawn | undefined => {
  for (const node of nodes) {
    const found = find(within(node), isIt) ?? (isIt(node.props) ? node : undefined)
    if (found) return found
  }
  return undefined
}

const roots = () => [screen.toJSON() ?? []].flat()

/** What the screen in front says, without the tabs and whatever lies above it. */
function linesOfPage(drawn = roots()) {
  const page = find(drawn, ({ screenId }) => typeof screenId === 'string')
  if (!page) throw new Error('No screen is in front.')
  return linesOf(page)
}

/** All that is in sight, and what of it lies above the screen: sheets, cards, messages and players. */
function inSight() {
  const drawn = roots()
  const all = drawn.flatMap((root) => linesOf(root)).filter(({ text }) => text !== 'button Dismiss')
  return { all, above: without(all, linesOfPage(drawn)) }
}

/** The lines without the others, each of which removes only one line with its text. */
function without(lines: Line[], others: Line[]) {
  const left = others.map(({ text }) => text)
  return lines.filter(({ text }) => {
    const index = left.indexOf(text)
    if (index >= 0) left.splice(index, 1)
    return index < 0
  })
}

/** What a press has brought up. Some screens draw their sheets themselves. */
const linesAbove = () => (isUncovered() ? inSight().above : inSight().all)

/** The control as it is rendered now. If it was mounted anew, it is found by its name. */
function drawnNow({ control, name }: Line, isAbove: boolean) {
  const lines = isAbove ? linesAbove().toReversed() : linesOfPage()
  const handler = control && pressOf(control)
  const now =
    lines.find((other) => handler && other.control && pressOf(other.control) === handler) ??
    lines.find((other) => other.control && other.name === name)
  return now?.control
}

const isDisabled = ({ props }: Drawn) => props['accessibilityState']?.disabled === true

function fire(control: Drawn, value = !control.props['on']) {
  const press = pressOf(control)
  if (press) press({ nativeEvent: {}, preventDefault() {} })
  else control.props['onChange']({ nativeEvent: { value } })
}

const isAction = ({ text }: Line) => /^(button|link) (?!(Close|Cancel)$)/.test(text)

async function press(control: Drawn) {
  const before = inSight()
  const since = lastLayerChange()
  takeNotes()
  fire(control)
  // Some act a second after the last tap.
  await advanceTime(1500)
  // A sheet may have something to prepare, such as a picture to share.
  if (!isUncovered()) await advanceTime(1500)
  look()
  const after = inSight()
  return {
    notes: takeNotes(),
    come: without(after.all, before.all),
    gone: without(before.all, after.all),
    leadsOn: isUncovered()
      ? after.above.some(isAction) && !before.above.some(isAction)
      : lastLayerChange() !== since,
  }
}

/** Back closes all but the video player. */
async function closeAll() {
  for (let tries = 0; tries < 5 && !isUncovered(); tries++) {
    const close = tries && inSight().above.findLast(({ text }) => text === 'button Close')?.control
    if (close) fire(close)
    else DeviceEventEmitter.emit('hardwareBackPress')
    await advanceTime(1000)
  }
}

/** Undoes a press that has changed the page itself, by another press on the control or on the one that has replaced it. */
function takeBack(control: Drawn, come: Line[]) {
  const names = come.map(({ text }) => text)
  const [other, ...more] = linesOfPage().filter((line) => names.includes(line.text))
  if (other?.control && !more.length && pressOf(other.control) !== pressOf(control)) fire(other.control)
  else fire(control, control.props['on'])
}

function textFor({ inputMode, keyboardType, autoComplete, multiline }: Drawn['props']) {
  const kind = [inputMode, keyboardType, autoComplete].join()
  if (/numeric|decimal/.test(kind)) return '7'
  if (/phone/.test(kind)) return '5550123'
  if (/email/.test(kind)) return 'post@mail.example'
  if (/url/.test(kind)) return 'https://mail.example'
  // Reviews have to be ten words long.
  return multiline ? 'Some plain words that say no more than they have to' : 'Some words'
}

/** Each field is looked up anew, since the text of the one before has drawn the form again. */
async function fillIn(names: (string | undefined)[], lines: () => Line[]) {
  for (const name of names) {
    const props = lines().findLast((line) => line.field && line.name === name)?.field?.props
    if (props && props['editable'] !== false) props['onChangeText']?.(textFor(props))
    await advanceTime(300)
  }
  await advanceTime(1500)
}

const fieldNames = (lines: Line[]) => lines.flatMap(({ field, name }) => (field ? [name] : []))

/** The sheets of this page whose controls were pressed. Two similar ones are enough. */
let sheets: Outcome[] = []

/** A sheet such as a filter, which does nothing before something is chosen. */
const isChoice = (shown: Line[]) =>
  shown.some(({ text }) => /^(menuitem|checkbox|radio|button Apply)/.test(text)) &&
  !shown.some(({ field }) => field)

/** Presses the last control of the path, to which the others lead, and then the controls that it brings up. */
async function outcomeOf(path: Line[], known: Line[]): Promise<Outcome> {
  turnBackClock()
  await waitUntilQuiet()
  const isOnPage = path.length === 1
  const control = drawnNow(path.at(-1)!, !isOnPage)
  if (!control) return { notes: ['is gone'], shown: [] }
  const { notes, gone, leadsOn, ...brought } = await press(control)
  const come = withoutMarks(brought.come, gone)
  const current = come.findIndex(({ text }) => text === `${path.at(-1)!.name} (current)`)
  if (current >= 0) {
    notes.push('becomes current')
    come.splice(current, 1)
  }
  const shown: Entry[] = without(come, known).length ? come : []
  if (come.length && !shown.length) notes.push('shows what is here')
  if (!notes.length && !shown.length) notes.push(describeLoss(gone, !isOnPage && isUncovered()))

  const outcome = { notes, shown, leadsOn }
  const isSheet = !isUncovered()
  const isKnown = sheets.filter((other) => areAlikeSheets(other, outcome)).length > 1
  if (leadsOn && path.length < 3 && !isKnown) {
    sheets.push(outcome)
    await pressAbove(path, shown, known)
  }
  if (!isOnPage) return outcome
  if (!isUncovered()) await closeAll()
  else if (!isSheet && (come.length || gone.length) && !notes.some((note) => /^(opens|sends)/.test(note))) {
    if (come.some(({ text }) => text === `${path[0]!.name} (selected)`)) await pressBelow(shown, known)
    takeBack(control, come)
  }
  return outcome
}

/** Presses the controls that a tab or a chip has brought onto the page: one of each kind that was not there before. */
async function pressBelow(shown: Entry[], known: Line[]) {
  const names = new Set(known.map(({ name }) => name))
  const kinds = new Set(known.map(kindOf))
  const isNew = (line: Line) =>
    line.control &&
    !isDisabled(line.control) &&
    !names.has(line.name) &&
    !kinds.has(kindOf(line)) &&
    kinds.add(kindOf(line))
  for (const line of shown.filter(isNew).toReversed())
    line.outcome = await outcomeOf([line], [...known, ...shown])
}

/** Controls that look the same are assumed to do the same. */
const kindOf = ({ control }: Line) => control && JSON.stringify(lookOf(control))

const lookOf = (node: Drawn): unknown => [
  node.type,
  StyleSheet.flatten(node.props['style']),
  ...within(node).map(lookOf),
]

/** Leaves out lines that have only lost their "(current)", such as the track that was playing before. */
const withoutMarks = (come: Line[], gone: Line[]) =>
  come.filter(({ text }) => !gone.some((other) => other.text === `${text} (current)`))

function describeLoss([first, ...others]: Line[], isClosed: boolean) {
  if (!first) return 'does nothing'
  return isClosed ? 'closes' : `hides ${first.text}${others.length ? ` and ${others.length} more` : ''}`
}

/** Presses the controls of a sheet or question, since opening one does nothing yet. */
async function pressAbove(path: Line[], shown: Entry[], known: Line[]) {
  // Fields that the app has filled in stay as they are, such as the recipient of a message.
  const empty = fieldNames(shown.filter(({ field }) => !field?.props['value']))
  const fillAbove = () => fillIn(empty, linesAbove)
  const openAgain = async () => {
    await closeAll()
    for (const [i, step] of path.entries()) {
      await waitUntilQuiet()
      const control = drawnNow(step, i > 0)
      if (control) await press(control)
    }
    await fillAbove()
  }
  await fillAbove()
  for (const line of isChoice(shown) ? [] : shown.filter(isAction)) {
    if (!drawnNow(line, true)) await openAgain()
    const control = drawnNow(line, true)
    if (control && !isDisabled(control)) line.outcome = await outcomeOf([...path, line], [...known, ...shown])
  }
  if (!isChoice(shown)) await openAgain()
  shown.push(...(await oddWaysOut(() => without(linesAbove(), known), openAgain)))
}

const isWayOut = ({ text }: Line) => /^button (Close|Cancel|Clear)$/.test(text)

/** Presses the controls that close a layer or clear a field, and returns those that do something else. */
async function oddWaysOut(lines: () => Line[], prepare: () => Promise<unknown>) {
  const odd: Entry[] = []
  for (const i of lines().filter(isWayOut).keys()) {
    if (i) await prepare()
    const line = lines().filter(isWayOut)[i]
    if (!line) break
    const { notes, come, gone } = await press(line.control!)
    const isEmptied = come.some(({ field }) => field && !field.props['value'])
    const isClosed = !notes.length && gone.some(({ text }) => text === line.text)
    if (!notes.length && !come.length && !isClosed) notes.push('does nothing')
    if (!isEmptied && !isClosed) odd.push({ ...line, depth: 0, outcome: { notes, shown: come } })
  }
  return odd
}

/** What a form sends once its fields are filled in, and what a search requests. */
async function filledIn(lines: Entry[]) {
  const names = fieldNames(linesOfPage())
  if (!names.length) return []
  await waitUntilQuiet()
  takeNotes()
  await fillIn(names, linesOfPage)
  const asked = takeNotes()
  const changed: Entry[] = []
  // Controls that leave the form come last, since they may discard what was typed.
  for (const line of [...lines.filter(isAction), ...lines.filter(isWayOut)]) {
    if (line.outcome?.leadsOn || line.outcome?.notes.some((note) => note.startsWith('opens'))) continue
    const control = drawnNow(line, false)
    if (!control || isDisabled(control)) continue
    const outcome = await outcomeOf([line], lines)
    if (textOf([{ ...line, outcome }]) !== textOf([line])) changed.push({ ...line, depth: 0, outcome })
  }
  const fill = () => fillIn(names, linesOfPage)
  await fill()
  changed.push(...(await oddWaysOut(() => without(linesOfPage(), lines), fill)))
  const filled = [...asked, ...(changed.length ? [textOf(changed)] : [])]
  return filled.length ? ['', 'With its fields filled in:', ...filled] : []
}

/** Presses the page's controls, so a step after this one may find tabs and switches changed. */
export async function matchPageSnapshot() {
  const { currentTestName = '', snapshotState } = expect.getState()
  // Android and iOS show the same texts, so one of them is enough.
  if (Platform.OS !== 'android') return snapshotState.markSnapshotsAsCheckedForTest(currentTestName)

  await loadNames()
  await waitUntilQuiet()
  const asked = takeNotes()
  if (asked.length) asked.push('')
  const lines: Entry[] = linesOfPage()
  sheets = []
  const restore = stay()
  const { name } = navigationRef.getCurrentRoute()!
  noteRequests(name, { refusesWrites: true })
  // From the end, since a tab or a switch changes what follows it.
  for (const line of lines.toReversed())
    if (line.control && !isDisabled(line.control)) line.outcome = await outcomeOf([line], lines)
  const filled = await filledIn(lines)
  noteRequests(name)
  restore()
  const text = [...asked, textOf(lines), ...filled].join('\n')
  const service = process.env['EXPO_PUBLIC_LOCAL_SERVICE']!
  compare(
    text
      .replaceAll(service, '')
      .replaceAll(encodeURIComponent(service), '')
      // A key is never the same twice.
      .replace(/[\da-f]{8}(-[\da-f]{4}){3}-[\da-f]{12}/g, 'KEY'),
  )
}
