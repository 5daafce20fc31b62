import { z } from 'zod'

const faultRecord = z.strictObject({
  method: z.string().toUpperCase().optional(),
  /** A regular expression over path and query. */
  path: z
    .string()
    .transform((pattern, context) => {
      try {
        return new RegExp(pattern)
      } catch {
        context.addIssue(`"${pattern}" is not a regular expression`)
        return z.NEVER
      }
    })
    .optional(),
  /** The name of a GraphQL operation. */
  operation: z.string().optional(),
  times: z.int().min(1).default(1),
  delay: z.int().min(0).max(600_000).default(0),
  status: z.int().min(200).max(599).optional(),
  body: z.unknown().optional(),
  /** Carries the request out, then closes the connection without a reply. */
  drop: z.boolean().default(false),
})

export const faultList = z.array(faultRecord)
export type Fault = z.output<typeof faultRecord>

/** The faults that wait for their requests. Each is used up after `times` of them. */
export function createFaults() {
  let waiting: Fault[] = []
  return {
    add: (faults: Fault[]) => void waiting.push(...faults),
    clear: () => void (waiting = []),
    willDrop: () => waiting.some(({ drop }) => drop),
    take(method: string, address: string, operation: string | undefined): Fault | undefined {
      const fault = waiting.find(
        (candidate) =>
          (!candidate.method || candidate.method === method) &&
          (!candidate.path || candidate.path.test(address)) &&
          (!candidate.operation || candidate.operation === operation),
      )
      if (fault && --fault.times === 0) waiting = waiting.filter((other) => other !== fault)
      return fault
    },
  }
}

export type Faults = ReturnType<typeof createFaults>
