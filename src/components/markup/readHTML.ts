import { DomUtils, parseDocument } from 'htmlparser2'

export type TextLook = { bold?: true; italic?: true; underline?: true; strike?: true; href?: string }
/** `indent` counts the lists around a list. */
export type BlockLook = { heading?: true; quoted?: true; marker?: string; indent?: number }

export type HTMLBlockContent =
  ({ runs: ({ text: string } & TextLook)[] } & BlockLook) | { image: string; alt?: string; href?: string }

type Node = ReturnType<typeof parseDocument>['children'][number]

/** Far deeper than people nest, and far less than what would overflow the stack. */
const DEEPEST = 100

/** The nodes of an HTML text. What is nested too deeply is reduced to its words. */
function parse(html: string): Node[] {
  const { children } = parseDocument(html)
  let level = children
  for (let depth = 0; depth < DEEPEST; depth += 1) {
    level = level.flatMap((node) => ('children' in node ? node.children : []))
  }
  for (const node of level) {
    if ('children' in node) node.children = textsIn(node.children)
  }
  return children
}

function textsIn(nodes: readonly Node[]): Node[] {
  const texts: Node[] = []
  const waiting = nodes.toReversed()
  for (let node = waiting.pop(); node; node = waiting.pop()) {
    if (node.type === 'text') texts.push(node)
    else if ('attribs' in node && !dropped.has(node.name)) {
      for (const child of node.children.toReversed()) waiting.push(child)
    }
  }
  return texts
}

const textLooks: { [tag: string]: TextLook | undefined } = {
  b: { bold: true },
  strong: { bold: true },
  i: { italic: true },
  em: { italic: true },
  u: { underline: true },
  s: { strike: true },
}

const heading: BlockLook = { heading: true }
const blockLooks: { [tag: string]: BlockLook | undefined } = {
  p: {},
  div: {},
  ul: {},
  ol: {},
  li: {},
  blockquote: { quoted: true },
  h1: heading,
  h2: heading,
  h3: heading,
  h4: heading,
  h5: heading,
  h6: heading,
}

/** What these contain is not meant to be read. Of all other unknown elements, only the tags are dropped. */
const dropped = new Set([
  'script',
  'style',
  'iframe',
  'frame',
  'object',
  'embed',
  'noscript',
  'template',
  'head',
  'svg',
])

/**
 * Reads HTML of the service, much of it written by users, into the few kinds of content that the app draws. Nothing
 * else gets through: no scripts, no frames, no styles, no attributes but the addresses of links and pictures.
 */
export function readHTML(html: string): HTMLBlockContent[] {
  const blocks: HTMLBlockContent[] = []
  let runs: ({ text: string } & TextLook)[] = []

  const endBlock = (look: BlockLook) => {
    const tidy = tidyBlanks(runs)
    if (tidy.length > 0) blocks.push({ runs: tidy, ...look })
    runs = []
  }

  const read = (nodes: readonly Node[], text: TextLook, block: BlockLook) => {
    let item = 0
    for (const node of nodes) {
      if (node.type === 'text') runs.push({ text: node.data.replace(/[ \t\r\n\f]+/g, ' '), ...text })
      if (!('attribs' in node) || dropped.has(node.name)) continue

      const { name, attribs, children, parent } = node
      const ownBlock = blockLooks[name]
      if (name === 'br') {
        runs.push({ text: '\n', ...text })
      } else if (name === 'img') {
        endBlock(block)
        if (/^https:/i.test(attribs.src ?? '')) {
          blocks.push({ image: attribs.src ?? '', alt: attribs.alt, href: text.href })
        }
      } else if (name === 'p' && isSpacer(children)) {
        endBlock(block)
        blocks.push({ runs: [{ text: '\u00a0' }] })
      } else if (ownBlock) {
        endBlock(block)
        const isNumbered = parent && 'name' in parent && parent.name === 'ol'
        const marker = name === 'li' ? (isNumbered ? `${++item}.` : '•') : block.marker
        const isInnerList = isList(node) && (!!block.marker || isList(parent))
        const inner = {
          ...block,
          ...ownBlock,
          marker,
          ...(isInnerList && { indent: (block.indent ?? 0) + 1 }),
        }
        read(children, text, inner)
        endBlock(inner)
      } else {
        // The app can't scroll to a place within the same text, so this is not a link.
        const href = name === 'a' && !attribs.href?.startsWith('#') ? attribs.href : undefined
        read(children, { ...text, ...textLooks[name], ...(href && { href }) }, block)
      }
    }
  }

  read(parse(html), {}, {})
  endBlock({})
  return blocks
}

/** The first pieces of a text, each a picture or a stretch of words that look alike. */
export function beginning(blocks: readonly HTMLBlockContent[], pieces: number): HTMLBlockContent[] {
  const first: HTMLBlockContent[] = []
  let left = pieces
  for (const block of blocks) {
    if (left <= 0) break
    first.push('runs' in block ? { ...block, runs: block.runs.slice(0, left) } : block)
    left -= 'runs' in block ? block.runs.length : 1
  }
  return first
}

const isList = (node: Node | null) => !!node && 'attribs' in node && ['ul', 'ol'].includes(node.name)

/** Editors write an empty line as a paragraph with a single space. */
const isSpacer = ([only, more]: readonly Node[]) => only?.type === 'text' && only.data === ' ' && !more

/** Drops spaces that follow a space or start a line, and blank runs at the end. Line feeds here come from <br>. */
function tidyBlanks<Run extends { text: string }>(runs: Run[]): Run[] {
  let before = '\n'
  const tidy: Run[] = []
  for (const run of runs) {
    const { text } = run
    const trimmed = /\s/.test(before) && text !== '\n' ? text.trimStart() : text
    if (!trimmed) continue
    tidy.push({ ...run, text: trimmed })
    before = trimmed.slice(-1)
  }
  while (tidy.length > 0 && !tidy.at(-1)?.text.trim()) tidy.pop()
  return tidy
}

/** A plain text with its character references, such as "&amp;", resolved. What looks like a tag stays text. */
export const decodeReferences = (text: string) =>
  DomUtils.textContent(parseDocument(text.replaceAll('<', '&lt;')))

export type AnchorContent = { url: string; text: string }

/** The plain links of a text: the address comes first in the tag, and the link holds nothing but text. */
export function readAnchors(html = ''): AnchorContent[] {
  const anchors: AnchorContent[] = []
  const read = (nodes: readonly Node[]) => {
    for (const node of nodes) {
      if (!('attribs' in node)) continue
      const [content, more] = node.children
      const url = node.attribs.href
      if (
        node.name === 'a' &&
        url &&
        Object.keys(node.attribs)[0] === 'href' &&
        content?.type === 'text' &&
        !more
      ) {
        anchors.push({ url, text: content.data })
      } else {
        read(node.children)
      }
    }
  }
  read(parse(html.replaceAll('&quot;', '"')))
  return anchors
}
