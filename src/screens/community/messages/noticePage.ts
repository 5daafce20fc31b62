import { Parser } from 'htmlparser2'
import { isWebAddress } from '@/utils/isWebAddress'
import { settings } from '@/platform/settings'

const words = (text: string) => new Set(text.split(' '))

const emptyTags = words('br hr img col')
const tags = words(
  'a b big blockquote body br caption center code col colgroup dd div dl dt em font footer h1 h2 h3 h4 h5 h6 header ' +
    'hr i img li ol p pre s section small span strong style sub sup table tbody td tfoot th thead tr u ul',
)
const attributes = words(
  'align alt bgcolor border cellpadding cellspacing class color colspan dir face height id lang rowspan size style ' +
    'valign width',
)
/** These are dropped with their content. Other elements that are not allowed leave their content behind. */
const dropped = words('script iframe frameset object noscript template title svg math form textarea select')

const escaped = (text: string) => text.replace(/[&<>"]/g, (sign) => `&#${sign.charCodeAt(0)};`)

const isKept = (tag: string, name: string, value: string) =>
  attributes.has(name) ||
  (isWebAddress(value) && ((tag === 'a' && name === 'href') || (tag === 'img' && name === 'src')))

/**
 * Rebuilds a notice from the allowed elements and attributes, which only lay out text and pictures. Its content
 * security policy comes first and lets nothing else load or run. `head` is the app's own markup.
 */
export function noticePage(html: string, head: string): string {
  let page = ''
  let droppedDepth = 0
  let isInStyle = false
  const parser = new Parser({
    onopentag(tag, given) {
      if (dropped.has(tag)) droppedDepth += 1
      if (droppedDepth > 0 || !tags.has(tag)) return
      const kept = Object.entries(given).filter(([name, value]) => isKept(tag, name, value))
      page += `<${tag}${kept.map(([name, value]) => ` ${name}="${escaped(value)}"`).join('')}>`
      isInStyle = tag === 'style'
    },
    ontext(text) {
      // A style sheet knows no entities, and needs no "<".
      if (droppedDepth === 0) page += isInStyle ? text.replaceAll('<', '') : escaped(text)
    },
    onclosetag(tag) {
      if (dropped.has(tag)) droppedDepth -= 1
      else if (droppedDepth === 0 && tags.has(tag) && !emptyTags.has(tag)) page += `</${tag}>`
      isInStyle = false
    },
  })
  parser.end(html)

  const policy = `default-src 'none'; img-src https: ${settings.webHost}; style-src 'unsafe-inline'; base-uri 'none'; form-action 'none'`
  return (
    `<!doctype html><html lang="en"><head><meta charset="utf-8">` +
    `<meta http-equiv="Content-Security-Policy" content="${policy}">${head}</head>${page}</html>`
  )
}

const MAX_HEIGHT = 50_000

/** A measured height as a whole number within bounds; undefined for anything else. */
export function readHeight(text: string): number | undefined {
  return /^\d+(\.\d+)?$/.test(text) ? Math.min(Number.parseInt(text, 10), MAX_HEIGHT) : undefined
}
