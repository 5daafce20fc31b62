import type { z } from 'zod'
import { HttpError } from './route.ts'

/** The body as the schema describes it; else a 400 that names what is wrong. */
export function checked<Schema extends z.ZodType>(schema: Schema, body: unknown): z.output<Schema> {
  const result = schema.safeParse(body)
  if (result.success) return result.data
  const problems = result.error.issues.map(({ path, message }) =>
    [path.join('.'), message].filter(Boolean).join(': '),
  )
  throw new HttpError(400, problems.join('. '))
}
