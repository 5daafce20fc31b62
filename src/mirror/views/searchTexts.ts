import type { PausableWork } from '../runInChunks'

const STEP = 500

/** Phones type other quotes than computers, and titles have either. A search compares only plain texts. */
export const plainText = (text: string) =>
  text.replace(/[‘’]/g, "'").replace(/[“”]/g, '"').replace(/…/g, '...')

/** The texts by list. The records of a list are of one type, and so are read with one `textOf`. */
const known = new WeakMap<readonly Record<string, unknown>[], readonly string[]>()

/**
 * The lower-case text of each record in which a search looks. With 50,000 records, searching these takes a tenth of the
 * time that searching the records would, so they are kept as long as the list.
 */
export function* searchTexts<T extends Record<string, unknown>>(
  records: readonly T[],
  textOf: (record: T) => string,
): PausableWork<readonly string[]> {
  const ready = known.get(records)
  if (ready) return ready
  const texts: string[] = []
  for (const record of records) {
    if (texts.length % STEP === 0) yield
    texts.push(textOf(record))
  }
  known.set(records, texts)
  return texts
}
