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

type Rule = [pattern: RegExp, becomes: string | ((tag: string, ...values: string[]) => string)]

/** Applied one after the other, each to what the one before has made. */
const rules: Rule[] = [
  [/\[b\](.*?)\[\/b\]/g, '<b>$1</b>'],
  [/\[i\](.*?)\[\/i\]/g, '<i>$1</i>'],
  [/\[u\](.*?)\[\/u\]/g, '<u>$1</u>'],
  [/\[s\](.*?)\[\/s\]/g, '<s>$1</s>'],
  [/\r\n\/|\r\n|\r|\n/g, '<br />'],
  [/\[a(\d+)\]/g, page('artist', 'Artist ')],
  [/\[a=([^\]]*)\]/g, page('artist')],
  [/\[l(\d+)\]/g, page('label', 'Label ')],
  [/\[l=([^\]]*)\]/g, page('label')],
  [/\[g(\d[^\]]*)\]/g, page('help/doc', 'RSG §')],
  [/\[r(\d+)\]/g, page('release', 'Release ')],
  [/\[r=(\d+)\]/g, page('release', 'Release Title ')],
  [/\[m(\d+)\]/g, page('master', 'Master Release ')],
  [/\[m=(\d+)\]/g, page('master', 'Master ')],
  [/\[url=(https?:\/\/[^\]]*)\](.*?)\[\/url\]/g, (_tag, address, text) => anchor(address, text)],
  [
    /\[img=https?:(\/\/[^\]]*)\]/g,
    (_tag, address) =>
      `<img src="https:${escapeHTML(address)}" style="width:150px; object-fit:cover; text-align:left;" />`,
  ],
  [
    /\[quote=([^\]]*)\](.*?)\[\/quote\]/g,
    (_tag, name, text) => `<blockquote>${escapeHTML(name)} said: ${text}</blockquote>`,
  ],
  [/\[t=(\d+)\]/g, page('forum', 'Forum Topic #')],
  [/\[u=([^\]]*)\]/g, page('user')],
]

/** Turns the service's bracket markup into HTML. */
export const customMarkupToHTML = (text: string): string =>
  rules.reduce(
    (html, [pattern, becomes]) =>
      typeof becomes === 'string' ? html.replace(pattern, becomes) : html.replace(pattern, becomes),
    text,
  )
