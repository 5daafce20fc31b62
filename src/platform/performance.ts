import { createDataCollectionSwitch } from './dataCollectionSwitch'
import { callOutside } from './outside'

const MAX_ATTRIBUTES = 5
const LONGEST_ATTRIBUTE = 100

export interface Trace {
  putAttribute(name: string, value: string): void
  start(): Promise<void>
  stop(): Promise<void>
}

export interface HttpMetric extends Trace {
  setHttpResponseCode(code: number): void
}

const dataCollection = createDataCollectionSwitch('performance')

const measure = (operation: string, subject: Record<string, unknown>): HttpMetric => {
  const attributes: Record<string, string> = {}
  let startedAt: number | undefined
  let responseCode: number | undefined

  return {
    putAttribute(name, value) {
      const isFull = Object.keys(attributes).length >= MAX_ATTRIBUTES && !(name in attributes)
      if (isFull || value.length > LONGEST_ATTRIBUTE) throw new RangeError(`Attribute ${name} does not fit.`)
      attributes[name] = value
    },
    setHttpResponseCode(code) {
      responseCode = code
    },
    async start() {
      startedAt = Date.now()
    },
    async stop() {
      if (startedAt === undefined || !dataCollection.isOn()) return
      const duration = Date.now() - startedAt
      startedAt = undefined
      callOutside('performance', operation, { ...subject, duration, responseCode, attributes })
    },
  }
}

export const performanceMonitoring = {
  newHttpMetric: (url: string, method: string): HttpMetric => measure('httpMetric', { url, method }),
  newTrace: (name: string): Trace => measure('trace', { name }),
  async startScreenTrace(name: string): Promise<Trace> {
    const trace = measure('screenTrace', { name })
    await trace.start()
    return trace
  },
  setCollectionEnabled: dataCollection.set,
}
