// What the app does beyond the page in front: what it requests, hands to the phone and opens.
import { screen } from '@testing-library/react-native'
import { setStringAsync } from 'expo-clipboard'
import { openBrowserAsync } from 'expo-web-browser'
import { Alert, Linking, Share } from 'react-native'
import NativeShare from 'react-native-share'
import { navigationRef } from '@/components/routing/navigate'
import { outside } from './outside'

let notes: string[] = []

/** What stands in for the phone keeps its calls. */
const handOvers = [
  ['opens', Linking.openURL],
  ['opens', openBrowserAsync],
  ["opens the phone's settings", Linking.openSettings],
  ['shares', Share.share],
  ['shares', NativeShare.shareSingle],
  ['copies', setStringAsync],
  ['asks', Alert.alert],
] as const

/** Leaves out what comes a third time. */
function twice(all: string[], kindOf = (note: string) => note) {
  const counts = new Map<string, number>()
  return all.filter((note) => {
    const count = (counts.get(kindOf(note)) ?? 0) + 1
    counts.set(kindOf(note), count)
    return count <= 2
  })
}

/** Of requests that differ only in their numbers, the first two. How often a failed one was repeated is up to chance. */
function abridged(all: string[]) {
  const different = twice(all)
  const first = twice(different, (note) => note.replace(/\d+/g, '0'))
  const left = different.length - first.length
  return left ? [...first, `... and ${left} more`] : first
}

const asText = (value: unknown) => (typeof value === 'string' ? value : JSON.stringify(value))

/** What has come about since the last call. */
export function takeNotes() {
  for (const [verb, operation] of handOvers) {
    const { mock, mockClear } = operation as unknown as jest.Mock<unknown, unknown[]>
    notes.push(...mock.calls.map((values) => [verb, ...values.map(asText)].join(' ')))
    mockClear()
  }
  const taken = notes.map((note) => note.trim()).sort()
  notes = []
  return abridged(taken)
}

const withoutBlanks = (_: string, value: unknown) =>
  value === '' || (Array.isArray(value) && !value.length) ? undefined : value

/** Notes what this screen requests from now on, and refuses what would change something if so wished. */
export function noteRequests(name: string, { refusesWrites = false } = {}) {
  outside.onRequest = async (request) => {
    const { pathname, search } = new URL(request.url)
    if (!/^\/(v3|graphql)\b/.test(pathname) || navigationRef.getCurrentRoute()?.name !== name)
      return undefined
    const body = await request.text()
    const { operationName, variables, query } = pathname === '/graphql' ? JSON.parse(body) : {}
    // A document's text follows where the service does not know its hash yet.
    if (query) return undefined
    const isWrite = operationName ? /^(Add|Remove)/.test(operationName) : request.method !== 'GET'
    const what = operationName
      ? `${operationName} ${JSON.stringify(variables, withoutBlanks)}`
      : pathname + search
    if (!isWrite) return void notes.push(`asks for ${what}`)
    notes.push(`sends ${operationName ? what : `${request.method} ${what} ${body}`}`)
    if (!refusesWrites) return undefined
    const message = 'Not now.'
    return operationName
      ? Response.json({ errors: [{ message }] })
      : Response.json({ message }, { status: 422 })
  }
}

type Payload = { name?: string; screen?: string; params?: Payload & Record<string, unknown> }
type Action = { type: string; payload?: Payload }

/** The screen that an action leads to in the end, with the parameters that tell the record. */
function placeOf({ name, screen: inner = name, params }: Payload = {}): string {
  if (params?.screen) return placeOf(params)
  const told = Object.entries(params ?? {}).map(([key, value]) => [key, briefly(value)])
  const shown = told.filter(([, value]) => value !== undefined).map((entry) => entry.join(': '))
  return [inner, shown.join(', ')].filter(Boolean).join(' ')
}

function briefly(value: unknown) {
  if (Array.isArray(value)) return `${value.length} entries`
  // A time tells nothing of the record.
  if (typeof value === 'function' || (typeof value === 'number' && value > 1e12)) return undefined
  if (typeof value !== 'object' || value === null) return value
  const { id, username, name } = value as Record<string, unknown>
  return id ?? username ?? name ?? '...'
}

/** Notes what would lead away from the page, in place of doing it. */
export function stay() {
  const key = navigationRef.getCurrentRoute()?.key
  const front = screen.root.findAll(({ props }) => props['navigation'] && props['route']?.key === key)[0]
  const lead = ({ type, payload }: Action) =>
    void notes.push(type === 'POP' ? 'goes back' : `opens ${placeOf(payload)}`)
  const spies = [
    jest.spyOn(navigationRef, 'dispatch').mockImplementation(lead as never),
    jest.spyOn(front?.props['navigation'], 'dispatch').mockImplementation(lead as never),
    jest.spyOn(navigationRef, 'goBack').mockImplementation(() => void notes.push('goes back')),
    jest.spyOn(require('expo-web-browser'), 'openAuthSessionAsync').mockImplementation(async () => {
      notes.push('opens the sign-in page')
      return { type: 'cancel' }
    }),
    jest.spyOn(navigationRef, 'resetRoot').mockImplementation(() => void notes.push('starts again')),
  ]
  return () => spies.forEach((spy) => spy.mockRestore())
}
