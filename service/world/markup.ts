import type { World } from './types.ts'

// Members' texts and notes hold bracket markup: [a12], [l12], [r12], [m12] and [u=name] name a record,
// [b], [i] and [url=...] are for looks.

const entities: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;' }
export const escapeHtml = (text: string) => text.replace(/[&<>"]/g, (sign) => entities[sign] ?? sign)

const recordTag = /\[([alrm])=?(\d+)\]/g

function recordName(world: World, kind: string, id: number) {
  switch (kind) {
    case 'a':
      return { page: 'artist', name: world.artists.get(id)?.name }
    case 'l':
      return { page: 'label', name: world.labels.get(id)?.name }
    case 'r':
      return { page: 'release', name: world.releases.get(id)?.title }
    default:
      return { page: 'master', name: world.masters.get(id)?.title }
  }
}

export const markupToHtml = (world: World, text: string, origin: string) =>
  escapeHtml(text)
    .replace(recordTag, (_tag, kind: string, id: string) => {
      const { page, name = id } = recordName(world, kind, Number(id))
      return `<a href="${origin}/${page}/${id}-${encodeURIComponent(name.replace(/\s+/g, '-'))}">${escapeHtml(name)}</a>`
    })
    .replace(
      /\[u=([^\]]+)\]/g,
      (_tag, name: string) => `<a href="${origin}/user/${encodeURIComponent(name)}">${name}</a>`,
    )
    .replace(/\[url=(https?:[^\]]+)\](.*?)\[\/url\]/g, '<a href="$1">$2</a>')
    .replace(/\[(\/?[biu])\]/g, '<$1>')
    .replaceAll('\n', '<br />')

export const markupToPlain = (world: World, text: string) =>
  text
    .replace(recordTag, (_tag, kind: string, id: string) => recordName(world, kind, Number(id)).name ?? id)
    .replace(/\[u=([^\]]+)\]/g, '$1')
    .replace(/\[url=[^\]]+\](.*?)\[\/url\]/g, '$1')
    .replace(/\[\/?[biu]\]/g, '')
