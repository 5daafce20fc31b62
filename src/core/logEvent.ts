import { bugReporter } from '@/platform/bugReporter'
import { analyticsInstance } from '@/platform/monitoring'

type Plain = string | number | boolean | null | undefined

type Nested = { readonly [name: string]: Plain | Nested }

export type EventParameters = Record<string, Plain | readonly (string | Nested)[] | Nested>

/** Sends an analytics event. Callers don't wait for it and never see it fail. */
export const logEvent = async (name: string, params?: EventParameters): Promise<void> => {
  try {
    if (typeof params?.item_id === 'number' && params.item_id !== 0) params.item_id = String(params.item_id)
    await analyticsInstance.logEvent(name, params)
    bugReporter.log.info(`${name}: ${JSON.stringify(params)}`)
  } catch {
    // An event that the service refuses is lost.
  }
}

export const setUserProperty = async (name: string, value: string): Promise<void> => {
  try {
    await analyticsInstance.setUserProperty(name, value)
    bugReporter.log.info(`User Property Set: ${name} = ${value}`)
  } catch {
    // As above.
  }
}
