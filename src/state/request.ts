import type { ThunkAction, ThunkDispatch } from '@reduxjs/toolkit'
import { isAxiosError } from 'axios'
import { numberInQuery } from '@/core/readReply'
import {
  deleteAPIRequest,
  deleteAPIRequestWithPayload,
  failureMessage,
  getAPIRequest,
  postAPIRequest,
  putAPIRequest,
  type Reply,
  type RequestBody,
} from '@/core/restClient'
import { currentSession } from '@/core/sessionEnd'
import { showErrorMessage } from '@/utils/banners'
import { beforeAction } from './actionListeners'
import { tellChanged } from './changes'
import { holdNextOrder, ordersEnded, type OrderChange } from './orderChanges'
import type { RootState } from './rootReducer'
import type { Action, Failure, Steps } from './slice'
import { mayBeSavedText, watchWrite, type Doubt, type End } from './write'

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
type Failed<Args> = { dispatch: Dispatch; error: unknown; args: Args; end: FailedEnd }

/** The paging parameters of a list. `nextPage` is a link from the last reply, and replaces all the others. */
export type Paging = { page?: number; per_page?: number; nextPage?: string }

/** The most rows of a list that the service returns at once. */
export const MAX_ROWS = 100

/** One kind of request: what it sends, what it expects and where the reply goes. */
type Row<Args extends unknown[], Body, Result> = {
  send: (...args: Args) => Call
  /** The slice that tracks loading, success and failure. */
  into?: Steps<Body>
  /** The status that `after` needs; 200 by default. The slice stores any successful reply. */
  expects?: number | 'any success'
  /** What to store, if not the reply's body. */
  payload?: (reply: Reply<Body>, args: Args) => Body
  /** Runs once the reply is stored, and before anything is drawn from it. */
  after?: (success: Success<Args, Body>) => void
  /** What `dispatch` resolves to on success; undefined by default. */
  result?: (reply: Reply<Body>) => Result
  /** Writes: finds out what became of one whose reply was lost. If it was carried out, that is a success. */
  inDoubt?: Doubt<Args>
  /** Shows a banner after a refusal: the service's message, with the given text above it. */
  banner?: true | string | ((failed: Failed<Args>) => boolean)
  /** Runs on failure, also an unclear one; `dispatch` resolves to its value. */
  failed?: (failed: Failed<Args>) => Result | undefined
  /** Turns an "already done" error into a success reply. */
  recover?: (error: unknown) => Reply<Body> | undefined
  /** Reads: the caller keeps its own copy of the result, so it gets one even when the read is stale. */
  keptByCaller?: true
  /**
   * Writes: reads what the write depends on, such as a record that may have been changed elsewhere. It is part of the
   * write from the press on: it begins once earlier writes have ended, and later ones wait for it. It returns the
   * arguments to send. If it throws, for instance a `NotSent` with the reason, the write ends as refused.
   */
  first?: (...args: Args) => Promise<Args>
  /** Writes: names the thing that is changed; the path by default. A write and its opposite must agree on it. */
  target?: (...args: Args) => string
  /** Writes that change what an order would hold or where it would go. They and orders wait for each other. */
  changesOrders?: OrderChange
}

/** For a write whose caller acts on how it ended: `dispatch` resolves to that, or to undefined after a sign-out. */
export const givesEnd = {
  result: (): End => 'done',
  failed: ({ end }: { end: End }): End => end,
}

/** How a request ended: with a reply, or else with an error. */
type Ended<Body> = { reply: Reply<Body> } | { reply?: undefined; error: unknown; end: FailedEnd }

/** The latest read of its kind: only its reply may reach the store. */
type Load<Result> = {
  path: string
  subject: string
  session: number
  running?: Promise<Result | undefined>
}

/** The screen that has started a request. `isCurrent` turns false when the slice is cleared or a newer read starts. */
type Caller<Args> = { args: Args; isCurrent: () => boolean }

type Write = {
  kind: unknown
  /** What was asked for, which is what is sent unless the write reads first. */
  call: string
  caller: Caller<unknown[]>
  outcome: Promise<unknown>
}

/** The last write to each target that is still under way, across all kinds of request. */
const lastWrites = new Map<string, Write>()

const writeKey = (target: string) => `${currentSession()} ${target}`

/** The write to this target that is still under way, also when the page it came from was left. A read may miss it. */
export const pendingWrite = (target: string): Promise<unknown> | undefined =>
  lastWrites.get(writeKey(target))?.outcome

/**
 * Makes the action creator of a request. It never rejects, and its loading state always ends.
 *
 * - Replies that arrive after the session has ended are ignored.
 * - A read goes stale when a newer one of its kind starts or its slice is cleared. It then stores nothing, calls
 *   nothing back and, unless it is `keptByCaller`, resolves to undefined. A next page that is already loading is not
 *   requested again.
 * - Writes to one target are carried out one after another, in order, each with what it reads first. A write that
 *   equals the last pending one (a double tap) shares its outcome. If the slice is cleared meanwhile, the reply is not
 *   stored, but the follow-ups run.
 */
export function request<Args extends unknown[], Body = unknown, Result = void>(row: Row<Args, Body, Result>) {
  type Outcome = Promise<Result | undefined>
  const { into, expects = 200 } = row
  let newest: Load<Result> | undefined
  let clears = 0

  for (const type of into?.voidedBy ?? []) {
    beforeAction(type, () => {
      clears += 1
      // Keep the subject, so that the next read can tell a reload from a different query.
      newest = newest && { ...newest, running: undefined }
    })
  }

  async function exchange(call: Call): Promise<Ended<Body>> {
    try {
      return { reply: await send<Body>(call) }
    } catch (error) {
      const reply = row.recover?.(error) ?? replyOfRemoved<Body>(call, error)
      return reply ? { reply } : { error, end: 'refused' }
    }
  }

  /** Call it before sending. It returns a function that finds out whether a write without a reply was carried out. */
  function resolverOf({ inDoubt }: Row<Args, Body, Result>, args: Args) {
    const endOf = inDoubt && watchWrite(inDoubt, args)
    return async (ended: Ended<Body>): Promise<Ended<Body>> => {
      if (ended.reply || !endOf) return ended
      const end = await endOf(ended.error)
      if (end === 'refused') return ended
      if (end === 'unclear') return { error: new Error(mayBeSavedText(inDoubt.place)), end }
      // The lost reply counts as one without a body.
      return { reply: { status: expects === 'any success' ? 204 : expects, data: undefined as Body } }
    }
  }

  async function run(call: Call, caller: Caller<Args>, dispatch: Dispatch): Outcome {
    const session = currentSession()
    const resolve = resolverOf(row, caller.args)
    const answered = await exchange(call)
    if (session !== currentSession()) return undefined
    const ended = await resolve(answered)
    if (session !== currentSession()) return undefined

    const isStale = call.method === 'GET' && !caller.isCurrent()
    if (isStale) return ended.reply && row.keptByCaller ? row.result?.(ended.reply) : undefined
    const result = ended.reply ? succeed(ended.reply, call, caller, dispatch) : fail(ended, caller, dispatch)
    // Also after a refusal, whose reason is often a change elsewhere.
    if (row.inDoubt?.changes) tellChanged(row.inDoubt.changes, !ended.reply && ended.end === 'unclear')
    return result
  }

  function succeed(
    reply: Reply<Body>,
    { method }: Call,
    { args, isCurrent }: Caller<Args>,
    dispatch: Dispatch,
  ) {
    const body = row.payload ? row.payload(reply, args) : reply.data
    if (into && isCurrent()) dispatch(into.success(body))
    const isExpected = expects === 'any success' || expects === reply.status
    if (isExpected && (method !== 'GET' || body)) row.after?.({ dispatch, body, args })
    return row.result?.(reply)
  }

  function fail(
    { error, end }: Extract<Ended<Body>, { error: unknown }>,
    { args, isCurrent }: Caller<Args>,
    dispatch: Dispatch,
  ) {
    if (into && isCurrent()) dispatch(into.error(toFailure(error)))
    const failed = { dispatch, error, args, end }
    const text = end === 'refused' && (typeof row.banner === 'function' ? row.banner(failed) : row.banner)
    if (text === true) showFailure(error)
    else if (text) showErrorMessage(text, failureMessage(error))
    return row.failed?.(failed)
  }

  function read(call: Call, args: Args, dispatch: Dispatch): Outcome {
    const session = currentSession()
    const held = newest?.session === session ? newest : undefined
    const isFurther = isFurtherPage(call.path)
    if (isFurther && held?.running && held.path === call.path) return held.running

    const subject = isFurther && held ? held.subject : subjectOf(call.path)
    const load: Load<Result> = { path: call.path, subject, session }
    newest = load
    if (into) dispatch(into.loading(held !== undefined && held.subject !== subject))
    load.running = run(call, { args, isCurrent: () => newest === load }, dispatch)
      .finally(() => {
        load.running = undefined
      })
      .then(async (result) => {
        // Callers that read the slice expect it filled, so wait for the read that replaced this one.
        if (newest !== load && !row.keptByCaller) await newest?.running
        return result
      })
    return load.running
  }

  function write(call: Call, args: Args, dispatch: Dispatch): Outcome {
    const session = currentSession()
    const target = writeKey(row.target?.(...args) ?? call.path)
    const clearsBefore = clears
    const caller = { args, isCurrent: () => clears === clearsBefore }
    const showLoading = (anew: boolean) => into && dispatch(into.loading(anew))

    const previous = lastWrites.get(target)
    const key = JSON.stringify(call)
    if (previous?.kind === row && previous.call === key) {
      // Pay, cancel, pay: sending again could charge twice, so the new caller takes over the pending write.
      if (!previous.caller.isCurrent()) {
        Object.assign(previous.caller, caller)
        showLoading(true)
      }
      // A write of this kind has this kind of outcome.
      return previous.outcome as Outcome
    }

    // What has waited must not go out with the next user's token.
    const isOff = () => session !== currentSession()

    const carryOut = async (): Outcome => {
      let sent = call
      try {
        if (row.first) {
          caller.args = await row.first(...args)
          sent = row.send(...caller.args)
        }
      } catch (error) {
        return isOff() ? undefined : fail({ error, end: 'refused' }, caller, dispatch)
      }
      return isOff() ? undefined : run(sent, caller, dispatch)
    }
    const carryOutInTurn = () => {
      if (isOff()) return undefined
      // The previous write may have ended this slice's loading state.
      if (caller.isCurrent()) showLoading(false)
      return carryOut()
    }
    showLoading(true)
    const orders = row.changesOrders && ordersEnded()
    const isFree = !previous && !orders
    // Unless it has to wait or read, it is sent at once: its page may be closing.
    const started = isFree ? carryOut() : Promise.allSettled([previous?.outcome, orders]).then(carryOutInTurn)
    const outcome: Outcome = started.finally(() => {
      if (lastWrites.get(target)?.outcome === outcome) lastWrites.delete(target)
    })
    if (row.changesOrders) holdNextOrder(outcome, row.changesOrders)
    lastWrites.set(target, { kind: row, call: key, caller, outcome })
    return outcome
  }

  return (...args: Args): Thunk<Outcome> => {
    const call = row.send(...args)
    return (dispatch) => (call.method === 'GET' ? read : write)(call, args, dispatch)
  }
}

const isFurtherPage = (path: string) => numberInQuery(path, 'page') > 1

/** A read's path without its paging. */
const subjectOf = (path: string) => path.replace(/(per_)?page=\d*/g, '')

/** A removal that finds nothing is done: another device or an earlier attempt has removed it. */
const replyOfRemoved = <Body>({ method }: Call, error: unknown): Reply<Body> | undefined =>
  method === 'DELETE' && isAxiosError<Body>(error) && error.response?.status === 404
    ? { status: 204, data: error.response.data }
    : undefined

const toFailure = (error: unknown): Failure => (error instanceof Error ? error : { message: String(error) })
