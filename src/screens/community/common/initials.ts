const ARTICLES = ['A', 'An', 'The']

/** The title of the section for a text, by its first character; undefined for an empty text. */
export function initialTitle(text: string | null | undefined) {
  const initial = text?.charAt(0).toUpperCase()
  if (!initial) return undefined
  return /\d/.test(initial) ? '0 to 9' : /[A-Z]/.test(initial) ? initial : '#'
}

/** The same for a name, by its first character after the article. */
export function nameTitle(name: string | null | undefined) {
  const [first = '', second] = (name ?? '').split(' ')
  return initialTitle(ARTICLES.includes(first) ? second : first)
}
