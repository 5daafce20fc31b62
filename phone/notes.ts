// Records what the app does besides rendering the page in front: what it requests, hands to the phone and opens.
import { screen } from '@testing-library/react-native'
import { setStringAsync } from 'expo-clipboard'
import { openBrowserAsync } from 'expo-web-browser'
import { Alert, Linking, Share } from 'react-native'
import NativeShare from 'react-native-share'
import { navigationRef } from '@/components/routing/navigate'
import { isWrite, outside } from './outside'
import { withNames } from './recordNames'

let notes: string[] = []
let isRefused = false
let picks = 0

/** Mocked functions of the phone, whose calls are recorded. */
const handOvers = [
  ['opens', Linking.openURL],
  ['opens', openBrowserAsync],
  ["opens the phone's settings", Linking.openSettings],
  ['shares', Share.share],
  ['shares', NativeShare.shareSingle],
  ['copies', setStringAsync],
  ['asks', Alert.alert],
] as const

/**
 * Lists each note once, with "(more than once)" if it was repeated, and only the first two of notes that differ only in
 * their numbers. Exact counts would vary, since failed requests are repeated a varying number of times.
 */
function abridged(all: string[]) {
  const counts = new Map<string, number>()
  const kinds = new Map<string, number>()
  for (const note of all) counts.set(note, (counts.get(note) ?? 0) + 1)
  const first = [...counts].flatMap(([note, count]) => {
    const kind = note.replace(/\d+/g, '0')
    kinds.set(kind, (kinds.get(kind) ?? 0) + 1)
    return kinds.get(kind)! > 2 ? [] : count > 1 ? `${note} (more than once)` : note
  })
  const left = counts.size - first.length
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
  const taken = notes.map((note) => withNames(note.trim())).sort()
  notes = []
  isRefused = false
  return abridged(taken)
}

const withoutBlanks = (_: string, value: unknown) =>
  value === '' || (Array.isArray(value) && !value.length) ? undefined : shortened(value)

const shortened = (value: unknown) =>
  Array.isArray(value) && value.length > 5
    ? [...value.slice(0, 2), `... and ${value.length - 2} more`]
    : value

/** Notes what this screen requests from now on. With `refusesWrites`, requests that would change something are refused. */
export function noteRequests(name: string, { refusesWrites = false } = {}) {
  outside.onRequest = async (request) => {
    const { pathname, search } = new URL(request.url)
    if (!/^\/(v3|graphql)\b/.test(pathname) || navigationRef.getCurrentRoute()?.name !== name)
      return undefined
    const isWriting = await isWrite(request)
    const body = await request.text()
    const { operationName, variables, query } = pathname === '/graphql' ? JSON.parse(body) : {}
    // A document's text follows where the service does not know its hash yet.
    if (query) return undefined
    const what = operationName
      ? `${operationName} ${JSON.stringify(variables, withoutBlanks)}`
      : pathname + search
    // What the app reads after a refusal is not a result of the press.
    if (!isWriting) return void (isRefused || notes.push(`asks for ${what}`))
    notes.push(`sends ${operationName ? what : `${request.method} ${what} ${body}`}`)
    if (!refusesWrites) return undefined
    isRefused = true
    const message = 'Not now.'
    return operationName
      ? Response.json({ errors: [{ message }] })
      : Response.json({ message }, { status: 422 })
  }
}

type Payload = { name?: string; screen?: string; params?: Payload & Record<string, unknown> }
type Action = { type: string; payload?: Payload }

/** The innermost screen that an action opens, with the parameters that tell which record it shows. */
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
    // Nearly the same each time, so that a random record is always the same one, but never equal, so that keys differ.
    jest.spyOn(Math, 'random').mockImplementation(() => 0.5 + ++picks / 1e9),
    jest.spyOn(navigationRef, 'goBack').mockImplementation(() => void notes.push('goes back')),
    jest.spyOn(require('expo-web-browser'), 'openAuthSessionAsync').mockImplementation(async () => {
      notes.push('opens the sign-in page')
      return { type: 'cancel' }
    }),
    // Nothing more of the sign-out follows.
    jest.spyOn(require('@/core/signInAndOut'), 'signOut').mockImplementation(() => {
      notes.push('signs out')
      return new Promise(() => {})
    }),
    jest.spyOn(navigationRef, 'resetRoot').mockImplementation(() => void notes.push('starts again')),
  ]
  return () => spies.forEach((spy) => spy.mockRestore())
}
