import darkTokens from './darkTokens.json'
import lightTokens from './lightTokens.json'
import { palette } from './palettes'

type Token = { value: string | number; type: string; description?: string }
export type TokenSet = { [key: string]: Token | TokenSet }

const hues: Record<string, Record<string, string> | undefined> = palette

const isToken = (entry: Token | TokenSet): entry is Token =>
  'value' in entry && typeof entry.value !== 'object'

/**
 * Follows a reference such as "{text.primary}" to the token it names, or else into the palette ("{teal.500}").
 * A colour, and a reference that leads nowhere, comes back as it is.
 */
export function resolveValue(value: string, tokens: TokenSet): string {
  const path = /^{(.+)}$/.exec(value)?.[1]?.split('.')
  if (!path) return value
  const target = path.reduce<Token | TokenSet | undefined>(
    (entry, key) => (entry && !isToken(entry) ? entry[key] : undefined),
    tokens,
  )
  if (target && isToken(target) && typeof target.value === 'string') return resolveValue(target.value, tokens)
  const [hue = '', shade = ''] = path
  return (path.length === 2 && hues[hue]?.[shade]) || value
}

const toCamelCase = (key: string) => key.replace(/-([a-z\d])/g, (_, next: string) => next.toUpperCase())

const joinName = (group: string, key: string) => {
  const name = toCamelCase(key)
  return group ? group + name.charAt(0).toUpperCase() + name.slice(1) : name
}

/**
 * The colours of a token set by their joined names: link.primary.enabled becomes linkPrimaryEnabled.
 * The colours of interaction states serve only as targets of references.
 */
export function createColorObject(
  tokens: TokenSet,
  group = tokens,
  groupName = '',
  colors: Record<string, string> = {},
): Record<string, string> {
  for (const [key, entry] of Object.entries(group)) {
    const name = joinName(groupName, key)
    if (key === '_states') continue
    if (!isToken(entry)) createColorObject(tokens, entry, name, colors)
    else if (entry.type === 'color') colors[name] = resolveValue(String(entry.value), tokens)
  }
  return colors
}

type CamelCase<Key extends string> = Key extends `${infer Head}-${infer Tail}`
  ? `${Head}${Capitalize<CamelCase<Tail>>}`
  : Key

type JoinedName<Group extends string, Key extends string> = Group extends ''
  ? CamelCase<Key>
  : `${Group}${Capitalize<CamelCase<Key>>}`

type ColorNames<Tokens, Group extends string = ''> = {
  [Key in Exclude<keyof Tokens & string, '_states'>]: Tokens[Key] extends { value: string }
    ? JoinedName<Group, Key>
    : Tokens[Key] extends { value: number }
      ? never
      : ColorNames<Tokens[Key], JoinedName<Group, Key>>
}[Exclude<keyof Tokens & string, '_states'>]

type TokenColors = Record<ColorNames<typeof lightTokens>, string>

export const lightColorsFromJson = createColorObject(lightTokens) as TokenColors
export const darkColorsFromJson = createColorObject(darkTokens) as TokenColors
