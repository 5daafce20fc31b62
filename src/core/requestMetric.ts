import { performanceInstance } from '@/platform/monitoring'

const LONGEST_TEXT = 99
const OWN_ATTRIBUTES = 4

/** Text fields of request bodies that hold one of a few fixed choices, never what a person typed. */
const CHOICE_FIELDS = ['condition', 'sleeve_condition', 'payment_method', 'status', 'curr_abbr', 'type']

/** Numbers and switches that tell nothing of a person. A phone number is a number too. */
const MEASURED_FIELDS = ['rating', 'price', 'total_amnt', 'weight', 'allow_offers', 'read', 'deleted', 'spam']

const isId = (name: string, value: unknown) => /(^|_)u?id$/.test(name) && /^\d+$/.test(String(value))

function isImpersonal(name: string, value: unknown) {
  if (isId(name, value)) return true
  if (typeof value === 'string') return CHOICE_FIELDS.includes(name)
  return (typeof value === 'number' || typeof value === 'boolean') && MEASURED_FIELDS.includes(name)
}

/** The attributes with which a request is measured: ids, fixed choices and named numbers of its body, as far as they fit. */
export function metricAttributes(body: Record<string, unknown>): Record<string, string> {
  const fields = Object.entries(body)
    .filter(([name, value]) => value && isImpersonal(name, value))
    .map(([name, value]): [string, string] => {
      const isLongText = typeof value === 'string' && value.length > LONGEST_TEXT
      return [name, (isLongText ? value : JSON.stringify(value)).slice(0, LONGEST_TEXT)]
    })
  const attributes = Object.fromEntries(fields.slice(0, OWN_ATTRIBUTES))
  const others = fields.slice(OWN_ATTRIBUTES)
  if (others.length > 0) {
    attributes.aggregatedData = JSON.stringify(Object.fromEntries(others)).slice(0, LONGEST_TEXT)
  }
  return attributes
}

/** Measures a request until the returned function is called. A failure in monitoring never affects the request. */
export function startRequestMetric(method: string, address: string, body?: Record<string, unknown>) {
  const ignore = () => {}
  try {
    // The query can hold what somebody searched for.
    const metric = performanceInstance.newHttpMetric(address.split('?')[0] ?? '', method)
    for (const [name, value] of Object.entries(metricAttributes(body ?? {}))) metric.putAttribute(name, value)
    const started = metric.start()
    return (status: number) => {
      metric.setHttpResponseCode(status)
      started.then(() => metric.stop()).catch(ignore)
    }
  } catch {
    return ignore
  }
}
