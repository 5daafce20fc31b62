/** Takes "Artist - Title (LP, Album)" apart. Names may hold hyphens and parentheses of their own. */
export function splitDescription(description: string | null | undefined) {
  const text = (description ?? '').trim()
  const dash = text.indexOf(' - ')
  if (dash < 0) return { artist: '', title: text, format: '' }

  const rest = text.slice(dash + 3)
  const open = lastOpening(rest)
  return {
    artist: text.slice(0, dash).trim(),
    title: (open < 0 ? rest : rest.slice(0, open)).trim(),
    format: open < 0 ? '' : rest.slice(open + 1, -1),
  }
}

/** Where the parentheses that end the text open; -1 when it has none. */
function lastOpening(text: string) {
  if (!text.endsWith(')')) return -1
  let depth = 0
  for (let at = text.length - 1; at > 0; at--) {
    if (text[at] === ')') depth += 1
    if (text[at] === '(' && --depth === 0) return at
  }
  return -1
}
