import type { PagedReply, Pagination } from './records'
import { types, type ActionKey, type StepsName } from './types'

/** The stored error of a failed request. No `response` means that no reply came. */
export type Failure = { message: string; code?: string; response?: { status: number; data?: unknown } }

export type Action = { type: string; payload?: unknown }

/** Makes actions of one `type`. */
export type Creator<Payload> = { (payload: Payload): Action; type: string }

/** A plain action creator: `action('CLEAR_DATA')`, or `action<number>('VIDEO_INDEX')` for one with a payload. */
export function action<Payload = void>(key: ActionKey): Creator<Payload> {
  const type = types[key]
  return Object.assign((payload: Payload) => ({ type, payload }), { type })
}

/** The loading, success and error actions of one kind of request. */
export type Steps<Body> = {
  /** `anew` drops the slice's data first, because something different is being loaded. */
  loading: (anew?: boolean) => Action
  success: Creator<Body>
  error: (failure: Failure | string) => Action
  /** Action types that make a pending reply stale. */
  voidedBy: string[]
}

type StepKeys = readonly [loading: ActionKey, success: ActionKey, error: ActionKey]

const stepKeys = (name: StepsName | StepKeys): StepKeys =>
  typeof name === 'string' ? [`${name}_LOADING`, `${name}_SUCCESS`, `${name}_ERROR`] : name

export function steps<Body = unknown>(name: StepsName | StepKeys, voidedBy: ActionKey[] = []): Steps<Body> {
  const [loading, success, error] = stepKeys(name)
  return {
    loading: action<boolean | undefined>(loading),
    success: action<Body>(success),
    error: action<Failure | string>(error),
    voidedBy: voidedBy.map((key) => types[key]),
  }
}

/** The three creators as a tuple, for exporting under their own names. */
export const creators = <Body>({ loading, success, error }: Steps<Body>) => [loading, success, error] as const

// Declared as a method, whose parameters are bivariant, so that each change can type its own payload.
type Change<State> = {
  change(state: State, payload: unknown, initial: State): Partial<State>
}['change']

/** What each action changes in a slice. `initial` is the slice's initial state. */
export type Changes<State = Record<string, unknown>> = { [Key in ActionKey]?: Change<State> }

/** Every table that handles an action runs on the previous state; the results are merged, and the last one wins. */
export type Slice<State> = { initial: State; changes: Changes[] }

export type StateOf<S> = S extends Slice<infer State> ? State : never

const on = (key: ActionKey, change: Change<Record<string, unknown>>): Changes => ({ [key]: change })

type Options = {
  /** The loading flag starts as true, until the first reply or failure. */
  startsLoading?: boolean
  /** The action that resets the slice. */
  clear?: ActionKey
  /** `clear` leaves the loading flag false, despite `startsLoading`. */
  clearsToIdle?: boolean
  /** An action that replaces the data; a pending load must not overwrite it. */
  replacedBy?: ActionKey
}

const voidedBy = ({ clear, replacedBy }: Options) => [clear, replacedBy].filter((key) => key !== undefined)

type SingleNames = { loading: string; data: string; error: string }
type PagedNames = SingleNames & { next: string; last: string; page: string; pages: string; total: string }

const pagingFields = <Prefix extends string>(prefix: Prefix) =>
  ({
    next: `${prefix}NextPageUrl`,
    last: `${prefix}LastPageUrl`,
    page: `${prefix}CurrentPage`,
    pages: `${prefix}TotalPages`,
    total: `${prefix}TotalItems`,
  }) as const

/** Field names as most slices have them: fields('mostWanted', 'Data') gives mostWantedLoading, mostWantedData ... */
export const fields = <Prefix extends string, Data extends string>(prefix: Prefix, data: Data) =>
  ({
    loading: `${prefix}Loading`,
    data: `${prefix}${data}`,
    error: `${prefix}Error`,
    ...pagingFields(prefix),
  }) as const

/** Loading, error and data fields. `stored` gives those that a successful reply changes. */
function loaded<Body>(
  { loading, error }: SingleNames,
  name: StepsName | StepKeys,
  data: Record<string, unknown>,
  options: Options = {},
  stored: Change<Record<string, unknown>>,
): Slice<Record<string, unknown>> & Steps<Body> {
  const [loadingKey, successKey, errorKey] = stepKeys(name)
  const start = { ...data, [error]: '' }
  return {
    ...steps(name, voidedBy(options)),
    initial: { [loading]: options.startsLoading ?? false, ...start },
    changes: [
      on(loadingKey, (_, anew) => ({ [loading]: true, ...(anew ? start : {}) })),
      on(successKey, (state, body, initial) => ({
        [loading]: false,
        [error]: '',
        ...stored(state, body, initial),
      })),
      on(errorKey, (_, failure) => ({ [loading]: false, [error]: failure })),
      ...clearing(loading, options),
    ],
  }
}

type Single<Names extends SingleNames, Held> = Record<Names['loading'], boolean> &
  Record<Names['data'], Held> &
  Record<Names['error'], Failure | string>

/**
 * Loading, data and error fields for one reply. A failed reload keeps the data; `loading(true)` drops it first, which
 * requests do when they ask for something else than before and before each write.
 */
export function single<const Names extends SingleNames, Held>(
  names: Names,
  name: StepsName | StepKeys,
  empty: Held,
  options?: Options,
): Slice<Single<Names, Held>> & Steps<NonNullable<Held>>
export function single(names: SingleNames, name: StepsName | StepKeys, empty: unknown, options?: Options) {
  return loaded(names, name, { [names.data]: empty }, options, (_, body) => ({ [names.data]: body || empty }))
}

type Paged<Names extends PagedNames, Entry> = Single<Names, Entry[]> &
  Record<Names['next'] | Names['last'], string> &
  Record<Names['page'] | Names['pages'] | Names['total'], number>

/**
 * A list that grows page by page. `member` names it in the replies. Page 1 replaces the list, later pages
 * are appended, and a failure keeps both the list and the next page's URL. `loading(true)` empties it, which
 * requests do when they ask for another list.
 */
export function paged<const Names extends PagedNames, Member extends string, Entry>(
  names: Names,
  name: StepsName | StepKeys,
  member: Member,
  empty: Entry[],
  options?: Options,
): Slice<Paged<Names, Entry>> & Steps<PagedReply<Member, Entry>>
export function paged(
  names: PagedNames,
  name: StepsName | StepKeys,
  member: string,
  empty: unknown[],
  options?: Options,
) {
  const { data, error } = names
  return loaded<PagedReply<string, unknown>>(
    names,
    name,
    { [data]: empty, ...pagingValues(names) },
    options,
    (state, reply: PageReply) => {
      const entries = reply?.[member]
      // An empty body adds nothing; a body without the list is an error.
      if (!Array.isArray(entries)) return { [error]: reply ? `No ${member} in the reply` : '' }
      const held = (reply?.pagination?.page ?? 1) > 1 ? state[data] : []
      return {
        [data]: Array.isArray(held) ? [...held, ...entries] : entries,
        ...pagingValues(names, reply?.pagination),
      }
    },
  )
}

type PageReply = { pagination?: Partial<Pagination>; [member: string]: unknown } | null | undefined

const pagingValues = (names: PagedNames, pagination: Partial<Pagination> = {}) => ({
  [names.next]: pagination.urls?.next ?? '',
  [names.last]: pagination.urls?.last ?? '',
  [names.page]: pagination.page ?? 1,
  [names.pages]: pagination.pages ?? 0,
  [names.total]: pagination.items ?? 0,
})

const clearing = (loading: string, { clear, clearsToIdle }: Options) =>
  clear ? [on(clear, (_, __, initial) => (clearsToIdle ? { ...initial, [loading]: false } : initial))] : []

/** A slice that no request fills. */
export const plain = <State extends Record<string, unknown>>(
  initial: State,
  changes: Changes<State>,
): Slice<State> => ({
  initial,
  changes: [changes],
})

/**
 * Extends a slice with more fields, other initial values and more action handlers. The handlers run in
 * addition to the slice's own.
 */
export function extend<State extends Record<string, unknown>, Body, More extends Record<string, unknown>>(
  slice: Slice<State> & Steps<Body>,
  more: More,
  changes: Changes<Omit<State, keyof More> & More>,
): Slice<Omit<State, keyof More> & More> & Steps<Body> {
  return { ...slice, initial: { ...slice.initial, ...more }, changes: [...slice.changes, changes] }
}

/** Two kinds of requests that report into one slice. */
export const join = <First extends Record<string, unknown>, Second extends Record<string, unknown>>(
  first: Slice<First>,
  second: Slice<Second>,
): Slice<First & Second> => ({
  initial: { ...first.initial, ...second.initial },
  changes: [...first.changes, ...second.changes],
})

/** Initial values for a data field: null, an empty record or an empty list. */
export const none = <Body>(): Body | null => null
export const blank = <Body extends Record<string, unknown>>() => ({}) as Partial<Body>
export const list = <Entry>(): Entry[] => []
