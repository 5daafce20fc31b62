import type { ThunkAction, ThunkDispatch } from '@reduxjs/toolkit'
import { isAxiosError } from 'axios'
import {
  deleteAPIRequest,
  deleteAPIRequestWithPayload,
  failureMessage,
  failureStatus,
  getAPIRequest,
  postAPIRequest,
  putAPIRequest,
  wasResent,
  type Reply,
  type RequestBody,
} from '@/core/restClient'
import { currentSession } from '@/core/sessionEnd'
import { showErrorMessage } from '@/utils/banners'
import { beforeAction } from './actionListeners'
import type { RootState } from './rootReducer'
import type { Action, Failure, Steps } from './slice'
import { endOfFailed, mayBeSavedText, type Doubt, type End } from './write'

export type Dispatch = ThunkDispatch<RootState, unknown, Action>
export type Thunk<Result> = ThunkAction<Result, RootState, unknown, Action>

type Call = { method: 'GET' | 'POST' | 'PUT' | 'DELETE'; path: string; body?: RequestBody }

export const get = (path: string): Call => ({ method: 'GET', path })
export const post = (path: string, body?: RequestBody): Call => ({ method: 'POST', path, body })
export const put = (path: string, body?: RequestBody): Call => ({ method: 'PUT', path, body })
export const remove = (path: string, body?: RequestBody): Call => ({ method: 'DELETE', path, body })

function send<Body>({ method, path, body }: Call): Promise<Reply<Body>> {
  switch (method) {
    case 'GET':
      return getAPIRequest<Body>(path)
    case 'POST':
      return postAPIRequest<Body>(path, body)
    case 'PUT':
      return putAPIRequest<Body>(path, body)
    case 'DELETE':
      return body ? deleteAPIRequestWithPayload<Body>(path, body) : deleteAPIRequest<Body>(path)
  }
}

/** Shows the service's message for a failed request, or a general one. */
export const showFailure = (error: unknown) => showErrorMessage(failureMessage(error) || undefined)

type Success<Args, Body> = { dispatch: Dispatch; body: Body; args: Args }
type FailedEnd = Exclude<End, 'done'>

/** `isRepeat`: the error is that of the retry after a 401. */
type Failed<Args> = {
  dispatch: Dispatch
  error: unknown
  args: Args
  isRepeat: boolean
  end: FailedEnd
}

/** One kind of request: what it sends, what it expects and where the reply goes. */
type Row<Args extends unknown[], Body, Result> = {
  send: (...args: Args) => Call
  /** The slice that tracks loading, success and failure. */
  into?: Steps<Body>
  /** The status that `before` and `after` need; 200 by default. The slice stores any successful reply. */
  expects?: number | 'any success'
  /** What to store, if not the reply's body. */
  payload?: (reply: Reply<Body>, args: Args) => Body
  /** Runs right before the reply is stored. */
  before?: (body: Body) => void
  /** Runs once the reply is stored. */
  after?: (success: Success<Args, Body>) => void
  /** What `dispatch` resolves to on success; undefined by default. */
  result?: (reply: Reply<Body>) => Result
  /** Writes: finds out what became of one whose reply was lost. If it was carried out, that is a success. */
  inDoubt?: Doubt<Args>
  /** Shows a banner after a refusal: the service's message, or the given text. */
  banner?: true | string | ((failed: Failed<Args>) => boolean)
  /** Runs on failure, also an unclear one; `dispatch` resolves to its value. */
  failed?: (failed: Failed<Args>) => Result | undefined
  /** Turns an "already done" error into a success reply. */
  recover?: (error: unknown) => Reply<Body> | undefined
  /** Called after each attempt, for logging. */
  observe?: (attempt: 'first' | 'repeat', error?: unknown) => void
  /** Skips the loading action, for screens that would replace their list with a spinner. */
  quietly?: (args: Args) => boolean
  /** False turns off the one retry after a 401. */
  repeats?: false
  /** Reads: the caller keeps its own copy of the result, so it gets one even when the read is stale. */
  keptByCaller?: true
  /** Writes: names the thing that is changed; the path by default. A write and its opposite must agree on it. */
  target?: (...args: Args) => string
}

/** For a write whose caller acts on how it ended: `dispatch` resolves to that, or to undefined after a sign-out. */
export const givesEnd = {
  result: (): End => 'done',
  failed: ({ end }: { end: End }): End => end,
}

/** The latest read of its kind: only its reply may reach the store. */
type Load<Result> = { subject: string; session: number; running?: Promise<Result | undefined> }

/** Who waits for a reply. `isCurrent` turns false when the slice is cleared or a newer read starts. */
type Caller<Args> = { args: Args; isCurrent: () => boolean }

/** The last pending write to each target, across all kinds of request. */
const lastWrites = new Map<string, Promise<unknown>>()

const writeKey = (target: string) => `${currentSession()} ${target}`

/** The write to this target that is still under way, also when the page it came from was left. A read may miss it. */
export const pendingWrite = (target: string): Promise<unknown> | undefined => lastWrites.get(writeKey(target))

/**
 * Makes the action creator of a request. It never rejects, and its loading state always ends.
 *
 * - Replies that arrive after the session has ended are ignored.
 * - A read goes stale when a newer one of its kind starts or its slice is cleared. It then stores nothing, calls
 *   nothing back and resolves to undefined. A next page that is already loading is not requested again.
 * - Writes to one target are sent one after another, in order. A write that equals the last pending one (a double
 *   tap) shares its outcome. If the slice is cleared meanwhile, the reply is not stored, but the follow-ups run.
 */
export function request<Args extends unknown[], Body = unknown, Result = void>(row: Row<Args, Body, Result>) {
  type Outcome = Promise<Result | undefined>
  const { into, expects = 200 } = row
  const writes = new Map<string, { caller: Caller<Args>; outcome: Outcome }>()
  let newest: Load<Result> | undefined
  let clears = 0

  for (const type of into?.voidedBy ?? []) {
    beforeAction(type, () => {
      clears += 1
      // Keep the subject, so that the next read can tell a reload from a different query.
      newest = newest && { subject: newest.subject, session: newest.session }
    })
  }

  async function attempt(call: Call, number: 'first' | 'repeat') {
    try {
      const reply = await send<Body>(call)
      row.observe?.(number)
      return { reply }
    } catch (error) {
      row.observe?.(number, error)
      return { error, reply: row.recover?.(error) ?? replyOfRemoved<Body>(call, error) }
    }
  }

  async function run(call: Call, caller: Caller<Args>, dispatch: Dispatch): Outcome {
    const session = currentSession()
    const sentAt = Date.now()
    let { reply, error } = await attempt(call, 'first')
    const isRepeat = failureStatus(error) === 401 && row.repeats !== false && session === currentSession()
    if (isRepeat) {
      ;({ reply, error } = await attempt(call, 'repeat'))
    }
    if (session !== currentSession()) return undefined

    const isWrite = call.method !== 'GET'
    const { args } = caller
    let end: FailedEnd = 'refused'
    if (!reply && row.inDoubt) {
      const found = await endOfFailed(error, row.inDoubt, args, sentAt)
      if (session !== currentSession()) return undefined
      if (found === 'done') {
        // The lost reply counts as one without a body.
        reply = { status: expects === 'any success' ? 204 : expects, data: undefined as Body }
      } else end = found
      if (end === 'unclear') error = new Error(mayBeSavedText(row.inDoubt.place))
    }
    const fills = caller.isCurrent()
    if (!isWrite && !fills) return reply && row.keptByCaller ? row.result?.(reply) : undefined

    if (reply) {
      const body = row.payload ? row.payload(reply, args) : reply.data
      const isExpected = expects === 'any success' || expects === reply.status
      const goesOn = isExpected && (isWrite || Boolean(body))
      if (goesOn) row.before?.(body)
      if (into && fills) dispatch(into.success(body))
      if (goesOn) row.after?.({ dispatch, body, args })
      return row.result?.(reply)
    }
    if (into && fills) dispatch(into.error(toFailure(error)))
    const failed = { dispatch, error, args, isRepeat, end }
    const text = end === 'refused' && (typeof row.banner === 'function' ? row.banner(failed) : row.banner)
    if (text === true) showFailure(error)
    else if (text) showErrorMessage(text)
    return row.failed?.(failed)
  }

  function read(call: Call, args: Args, dispatch: Dispatch): Outcome {
    const session = currentSession()
    const held = newest?.session === session ? newest : undefined
    const isFurther = isFurtherPage(call.path)
    if (isFurther && held?.running) return held.running

    const subject = isFurther && held ? held.subject : subjectOf(call.path)
    const load: Load<Result> = { subject, session }
    newest = load
    if (into && !row.quietly?.(args)) dispatch(into.loading(held !== undefined && held.subject !== subject))
    load.running = run(call, { args, isCurrent: () => newest === load }, dispatch)
      .finally(() => {
        load.running = undefined
      })
      .then(async (result) => {
        // Callers expect a filled slice after awaiting, so wait for the read that replaced this one.
        if (newest !== load) await newest?.running
        return result
      })
    return load.running
  }

  function write(call: Call, args: Args, dispatch: Dispatch): Outcome {
    const session = currentSession()
    const target = writeKey(row.target?.(...args) ?? call.path)
    const key = JSON.stringify([session, call])
    const clearsBefore = clears
    const caller = { args, isCurrent: () => clears === clearsBefore }
    const showLoading = (anew: boolean) => into && !row.quietly?.(args) && dispatch(into.loading(anew))

    const previous = lastWrites.get(target)
    const equal = writes.get(key)
    if (equal && equal.outcome === previous) {
      // Pay, cancel, pay: sending again could charge twice, so the new caller takes over the pending write.
      if (!equal.caller.isCurrent()) {
        Object.assign(equal.caller, caller)
        showLoading(true)
      }
      return equal.outcome
    }

    const runInTurn = () => {
      // A queued write must not go out with the next user's token.
      if (session !== currentSession()) return undefined
      // The previous write may have ended this slice's loading state.
      if (caller.isCurrent()) showLoading(false)
      return run(call, caller, dispatch)
    }
    showLoading(true)
    const started = previous ? previous.then(runInTurn, runInTurn) : run(call, caller, dispatch)
    const outcome: Outcome = started.finally(() => {
      if (writes.get(key)?.outcome === outcome) writes.delete(key)
      if (lastWrites.get(target) === outcome) lastWrites.delete(target)
    })
    writes.set(key, { caller, outcome })
    lastWrites.set(target, outcome)
    return outcome
  }

  return (...args: Args): Thunk<Outcome> => {
    const call = row.send(...args)
    return (dispatch) => (call.method === 'GET' ? read : write)(call, args, dispatch)
  }
}

const isFurtherPage = (path: string) => Number(/[?&]page=(\d+)/.exec(path)?.[1] ?? 1) > 1

/** A read's path without its paging. */
const subjectOf = (path: string) => path.replace(/(per_)?page=\d*/g, '')

/** A 404 to a resent DELETE means that the first attempt worked and only its reply was lost. */
const replyOfRemoved = <Body>({ method }: Call, error: unknown): Reply<Body> | undefined =>
  method === 'DELETE' && isAxiosError<Body>(error) && error.response?.status === 404 && wasResent(error)
    ? { status: 204, data: error.response.data }
    : undefined

const toFailure = (error: unknown): Failure => (error instanceof Error ? error : { message: String(error) })
