import { settings } from '@/platform/settings'

const site = settings.webHost

/** Makes a value from a tag safe inside an attribute or an element. What is escaped already stays as it is. */
const escapeHTML = (value: string) =>
  value
    .replace(/&(?!#?\w+;)/g, '&amp;')
    .replace(/</g, '&lt;')
    .replace(/>/g, '&gt;')
    .replace(/"/g, '&quot;')

const anchor = (address: string, text: string) => `<a href="${escapeHTML(address)}">${text}</a>`

/** A tag that names a page of the web site; `reading` is the text before its number or name. */
const page =
  (path: string, reading = '') =>
  (_tag: string, id: string) =>
    anchor(`${site}/${path}/${id}`, reading + escapeHTML(id))

type Rule = [pattern: RegExp, becomes: (tag: string, ...values: string[]) => string]

/**
 * For a tag that needs an end tag. If none follows, the rest of the line is kept as it is: no later tag of this kind has
 * an end tag either, and searching for each one would take minutes in a long text.
 */
const ended = (start: RegExp, end: RegExp, becomes: Rule[1]): Rule => [
  new RegExp(`${start.source}(?:${end.source}|.*)`, 'g'),
  (tag, ...values) => (values[0] === undefined ? tag : becomes(tag, ...values)),
]

const look = (name: string) => (_tag: string, text: string) => `<${name}>${text}</${name}>`

/** Applied one after the other, each to what the one before has made. */
const rules: Rule[] = [
  ended(/\[b\]/, /(.*?)\[\/b\]/, look('b')),
  ended(/\[i\]/, /(.*?)\[\/i\]/, look('i')),
  ended(/\[u\]/, /(.*?)\[\/u\]/, look('u')),
  ended(/\[s\]/, /(.*?)\[\/s\]/, look('s')),
  [/\r\n\/|\r\n|[\r\n\u2028\u2029]/g, () => '<br />'],
  [/\[a(\d+)\]/g, page('artist', 'Artist ')],
  ended(/\[a=/, /([^\]]*)\]/, page('artist')),
  [/\[l(\d+)\]/g, page('label', 'Label ')],
  ended(/\[l=/, /([^\]]*)\]/, page('label')),
  ended(/\[g(?=\d)/, /([^\]]*)\]/, page('help/doc', 'RSG §')),
  [/\[r(\d+)\]/g, page('release', 'Release ')],
  [/\[r=(\d+)\]/g, page('release', 'Release Title ')],
  [/\[m(\d+)\]/g, page('master', 'Master Release ')],
  [/\[m=(\d+)\]/g, page('master', 'Master ')],
  ended(/\[url=(?=https?:\/\/)/, /([^\]]*)\](.*?)\[\/url\]/, (_tag, address, text) => anchor(address, text)),
  ended(
    /\[img=https?:(?=\/\/)/,
    /([^\]]*)\]/,
    (_tag, address) =>
      `<img src="https:${escapeHTML(address)}" style="width:150px; object-fit:cover; text-align:left;" />`,
  ),
  ended(
    /\[quote=/,
    /([^\]]*)\](.*?)\[\/quote\]/,
    (_tag, name, text) => `<blockquote>${escapeHTML(name)} said: ${text}</blockquote>`,
  ),
  [/\[t=(\d+)\]/g, page('forum', 'Forum Topic #')],
  ended(/\[u=/, /([^\]]*)\]/, page('user')),
]

/** Turns the service's bracket markup into HTML. */
export const customMarkupToHTML = (text: string): string =>
  rules.reduce((html, [pattern, becomes]) => html.replace(pattern, becomes), text)
