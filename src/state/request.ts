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
  type Reply,
} from '@/core/restClient'
import { currentSession } from '@/core/sessionEnd'
import { banner } from '@/platform/banner'
import { beforeAction } from './actionListeners'
import type { RootState } from './rootReducer'
import type { Action, Failure, Steps } from './slice'

export type Dispatch = ThunkDispatch<RootState, unknown, Action>
export type Thunk<Result> = ThunkAction<Result, RootState, unknown, Action>

type Call = { method: 'GET' | 'POST' | 'PUT' | 'DELETE'; path: string; body?: object }

export const get = (path: string): Call => ({ method: 'GET', path })
export const post = (path: string, body?: object): Call => ({ method: 'POST', path, body })
export const put = (path: string, body?: object): Call => ({ method: 'PUT', path, body })
export const remove = (path: string, body?: object): Call => ({ method: 'DELETE', path, body })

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

const FALLBACK = 'Something went wrong '

export function showFailure(error: unknown, text = failureMessage(error) || FALLBACK) {
  banner.show({ message: text, type: 'danger', duration: 4000 })
}

type Success<Args, Body> = { dispatch: Dispatch; body: Body; args: Args }
type Failed<Args> = { dispatch: Dispatch; error: unknown; args: Args }

/** One kind of request: what it sends, what it expects and where the reply goes. */
type Row<Args extends unknown[], Body, Result> = {
  send: (...args: Args) => Call
  /** The part of the store that is told of loading, success and failure. */
  into?: Steps<Body>
  /** The status on which the follow-ups run; 200 when not given. The store takes the reply of any success. */
  expects?: number | 'any success'
  /** What goes into the store, when it is not the reply's body. */
  payload?: (reply: Reply<Body>, args: Args) => Body
  /** Runs right before the reply goes into the store. */
  before?: (body: Body) => void
  /** The follow-ups, once the reply is in the store. */
  after?: (success: Success<Args, Body>) => void
  /** What dispatching gives to the caller after a success; nothing when not given. */
  result?: (reply: Reply<Body>) => Result
  /** A failure shows the server's message, or the given text. */
  banner?: true | string | ((failed: Failed<Args>) => boolean)
  /** What else a failure leads to. Its value goes to the caller. */
  failed?: (failed: Failed<Args>) => Result | undefined
  /** The reply for which a failure stands that only tells that the service has done it already. */
  recover?: (error: unknown) => Reply<Body> | undefined
  /** Told how each attempt ended, for the log. */
  observe?: (attempt: 'first' | 'repeat', error?: unknown) => void
  /** Loads without telling the slice so, where a screen would put its spinner in place of the list. */
  quietly?: (args: Args) => boolean
  /** After a 401 the request is sent once more, unless this is false. */
  repeats?: false
  /** While one is under way, no other is sent, whatever it asks for. */
  alone?: true
}

/** The newest load of its kind: only its reply may reach the store. */
type Load<Result> = { subject: string; session: number; running?: Promise<Result | undefined> }

/**
 * Makes the action creator of a request. It never fails to its caller, and its loading always ends.
 *
 * - A reply that comes after the user's session has ended is dropped whole.
 * - A reply to a read is dropped when a newer read of its kind has started, or its slice was cleared. What a
 *   write has done stays done, so that only its slice is left alone then.
 * - A next page that is under way is not asked again, and a write not sent again: the second caller gets the
 *   outcome of the first.
 */
export function request<Args extends unknown[], Body = unknown, Result = void>(row: Row<Args, Body, Result>) {
  type Outcome = Promise<Result | undefined>
  const { into, expects = 200 } = row
  const writes = new Map<string, Outcome>()
  let newest: Load<Result> | undefined
  let clears = 0

  for (const type of into?.voidedBy ?? []) {
    beforeAction(type, () => {
      clears += 1
      // The subject stays, so that the next load knows whether it loads the same again.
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

  async function run(call: Call, args: Args, dispatch: Dispatch, mayFill: () => boolean): Outcome {
    const session = currentSession()
    let { reply, error } = await attempt(call, 'first')
    if (failureStatus(error) === 401 && row.repeats !== false && session === currentSession()) {
      ;({ reply, error } = await attempt(call, 'repeat'))
    }
    if (session !== currentSession()) return undefined

    const isWrite = call.method !== 'GET'
    const fills = mayFill()
    if (reply) {
      const body = row.payload ? row.payload(reply, args) : reply.data
      const isExpected = expects === 'any success' || expects === reply.status
      const goesOn = isExpected && (isWrite || (fills && Boolean(body)))
      if (goesOn) row.before?.(body)
      if (into && fills) dispatch(into.success(body))
      if (goesOn) row.after?.({ dispatch, body, args })
      return row.result?.(reply)
    }
    if (into && fills) dispatch(into.error(toFailure(error)))
    const text = typeof row.banner === 'function' ? row.banner({ dispatch, error, args }) : row.banner
    if (text && (fills || isWrite)) showFailure(error, text === true ? undefined : text)
    return row.failed?.({ dispatch, error, args })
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
    load.running = run(call, args, dispatch, () => newest === load)
      .finally(() => {
        load.running = undefined
      })
      .then(async (result) => {
        // Who waits for a load finds the slice filled, also when a newer load has taken over.
        if (newest !== load) await newest?.running
        return result
      })
    return load.running
  }

  function write(call: Call, args: Args, dispatch: Dispatch): Outcome {
    const key = JSON.stringify([currentSession(), row.alone ? 'any' : call])
    const running = writes.get(key)
    if (running) return running

    if (into && !row.quietly?.(args)) dispatch(into.loading(true))
    const clearsBefore = clears
    const started = run(call, args, dispatch, () => clears === clearsBefore).finally(() => writes.delete(key))
    writes.set(key, started)
    return started
  }

  return (...args: Args): Thunk<Outcome> => {
    const call = row.send(...args)
    return (dispatch) => (call.method === 'GET' ? read : write)(call, args, dispatch)
  }
}

const isFurtherPage = (path: string) => Number(/[?&]page=(\d+)/.exec(path)?.[1] ?? 1) > 1

/** What a read asks for, whatever the page and its size. */
const subjectOf = (path: string) => path.replace(/(per_)?page=\d*/g, '')

/**
 * A removal that finds nothing is done. Mostly it was this very one: without a reply it is sent again by itself.
 */
const replyOfRemoved = <Body>({ method }: Call, error: unknown): Reply<Body> | undefined =>
  method === 'DELETE' && isAxiosError<Body>(error) && error.response?.status === 404
    ? { status: 204, data: error.response.data }
    : undefined

const toFailure = (error: unknown): Failure => (error instanceof Error ? error : { message: String(error) })
