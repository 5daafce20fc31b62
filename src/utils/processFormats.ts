type Format = {
  name?: string | null
  description?: readonly (string | null)[] | null
  /** Free text, such as "180 gram". */
  text?: string | null
}

const joined = (texts: readonly (string | null | undefined)[]) => texts.filter(Boolean).join(', ')

/** A release's formats as three texts: their different names, all descriptions, and the free texts. */
export const processFormats = (formats: readonly Format[] | null | undefined = []) => ({
  names: joined([...new Set(formats?.map(({ name }) => name))]),
  descriptions: joined(formats?.flatMap(({ description }) => description ?? []) ?? []),
  ffText: joined(formats?.map(({ text }) => text) ?? []),
})
