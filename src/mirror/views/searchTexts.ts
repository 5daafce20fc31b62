import type { Stretchable } from '../inStretches'

const STEP = 500

/** Phones type other quotes than computers, and titles have either. A search compares only plain texts. */
export const plainText = (text: string) =>
  text.replace(/[‘’]/g, "'").replace(/[“”]/g, '"').replace(/…/g, '...')

/** One list of records holds one type of them, and so has one kind of text. */
const known = new WeakMap<readonly Record<string, unknown>[], readonly string[]>()

/**
 * The lower-case text of each record in which a search looks. A search through these takes a tenth of the time in
 * which it would find its way through 50,000 records, so they are kept as long as the list.
 */
export function* searchTexts<T extends Record<string, unknown>>(
  records: readonly T[],
  textOf: (record: T) => string,
): Stretchable<readonly string[]> {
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
