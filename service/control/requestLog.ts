import type { IncomingHttpHeaders } from 'node:http'

export type RequestRecord = {
  method: string
  path: string
  /** As sent, without the "?". */
  query: string
  headers: IncomingHttpHeaders
  body: unknown
  /** 0 while no reply was sent, and for good when the connection was dropped. */
  status: number
  at: string
}

const LIMIT = 20_000

export function createRequestLog() {
  let records: RequestRecord[] = []
  return {
    add(record: RequestRecord) {
      records.push(record)
      if (records.length > LIMIT) records = records.slice(-LIMIT / 2)
    },
    list: () => records,
    clear: () => void (records = []),
  }
}

export type RequestLog = ReturnType<typeof createRequestLog>
