import type { z } from 'zod'
import { HttpError } from './route.ts'

/** Returns the body if it matches the schema. Otherwise throws a 400 that says which field to check. */
export function checked<Schema extends z.ZodType>(schema: Schema, body: unknown): z.output<Schema> {
  const result = schema.safeParse(body)
  if (result.success) return result.data
  const { issues } = result.error
  const texts = issues.map(
    ({ path: [field = 'request'] }) => `Please check the ${String(field).replaceAll('_', ' ')}.`,
  )
  const details = issues.map(({ path, message }) => [path.join('.'), message].filter(Boolean).join(': '))
  throw new HttpError(400, [...new Set(texts)].join(' '), details)
}
