import { createRandom } from '../world/random.ts'
import type { Random } from '../world/random.ts'
import type { Artist, Picture, World } from '../world/types.ts'
import { drawSleeve } from './drawSleeve.ts'
import { pictureSizes } from './pictureUrl.ts'
import type { PictureSize } from './pictureUrl.ts'
import { circle, palettes, path, rect, text } from './shapes.ts'

type Drawing = { content: string; width: number; height: number }

const square = (content: string): Drawing => ({ content, width: 600, height: 600 })

/** Gives null when the record that the picture shows does not exist. */
const drawings: Record<Picture['kind'], (world: World, id: number, number: number) => Drawing | null> = {
  sleeve(world, id, number) {
    const release = world.releases.get(id)
    if (!release) return null
    const { width = 600, height = 600 } = release.images[number] ?? {}
    // A picture of another shape shows the middle of the square.
    const middle = `translate(${(width - 600) / 2} ${(height - 600) / 2})`
    return { content: `<g transform="${middle}">${drawSleeve(world, release, number)}</g>`, width, height }
  },
  portrait(world, id, number) {
    const artist = world.artists.get(id)
    return artist ? square(drawPortrait(artist, number)) : null
  },
  logo(world, id) {
    const label = world.labels.get(id)
    return label ? square(drawLogo(createRandom(id), label.name)) : null
  },
  avatar: (_world, id) => square(drawAvatar(createRandom(id))),
  banner: (_world, id) => ({ content: drawBands(createRandom(id), 900, 200), width: 900, height: 200 }),
  article: (_world, id) => ({ content: drawStillLife(createRandom(id * 77)), width: 800, height: 450 }),
}

const isKind = (kind: string): kind is Picture['kind'] => kind in drawings
const isSize = (size: string): size is PictureSize => size in pictureSizes

export function drawPicture(
  world: World,
  kind: string,
  id: number,
  number: number,
  size: string,
): string | null {
  const drawing = isKind(kind) && isSize(size) ? drawings[kind](world, id, number) : null
  if (!drawing || !isSize(size)) return null
  const { content, width, height } = drawing
  const shown = pictureSizes[size]
  const attributes = `width="${shown}" height="${Math.round((shown * height) / width)}" viewBox="0 0 ${width} ${height}"`
  return `<svg xmlns="http://www.w3.org/2000/svg" ${attributes}>${content}</svg>`
}

/** A video's still: a band on a stage, the same for the same id. */
export function drawVideoStill(videoId: string) {
  const random = createRandom([...videoId].reduce((sum, letter) => (sum * 31 + letter.charCodeAt(0)) | 0, 0))
  const band = [90, 240, 390].map((x) => drawFigure(random, x, random.int(190, 230), 0.55, '#222'))
  const content = drawBands(random, 480, 360) + band.join('')
  return `<svg xmlns="http://www.w3.org/2000/svg" width="480" height="360">${content}</svg>`
}

const skins = ['#f1c9a5', '#c68642', '#8d5524', '#ffdbac', '#5c3a21', '#e0ac69']
const hairs = ['#1c1c1c', '#4e342e', '#b55239', '#d9d9d9', '#e6be8a', '#5d4037']

function drawFigure(random: Random, x: number, y: number, scale: number, coat: string) {
  const skin = random.pick(skins)
  const hair = random.pick(hairs)
  const cut = random.pick([
    path('M-62 -10C-70 -95 70 -95 62 -10C40 -48 -40 -48 -62 -10Z', hair),
    path('M-74 60C-92 -110 92 -110 74 60L52 60C60 -30 30 -46 0 -46C-30 -46 -60 -30 -52 60Z', hair),
    circle(0, -42, 74, hair),
    path('M-60 -22C-60 -88 60 -88 60 -22L74 -18L-60 -18Z', hair),
  ])
  const glasses = random.chance(0.35)
    ? `<g fill="none" stroke="#222" stroke-width="5"><circle cx="-23" cy="2" r="16"/><circle cx="23" cy="2" r="16"/><path d="M-7 2H7"/></g>`
    : circle(-22, 2, 5, '#222') + circle(22, 2, 5, '#222')
  const behind = cut.startsWith('<circle') ? cut : ''
  return (
    `<g transform="translate(${x} ${y}) scale(${scale})">` +
    path('M-150 330C-150 150 -70 110 0 110C70 110 150 150 150 330Z', coat) +
    behind +
    rect(-24, 40, 48, 84, skin, 20) +
    `<ellipse cx="0" cy="8" rx="58" ry="70" fill="${skin}"/>` +
    (behind ? '' : cut) +
    glasses +
    `<path d="M-16 38Q0 ${random.int(40, 54)} 16 38" fill="none" stroke="#7a3b2e" stroke-width="5" stroke-linecap="round"/></g>`
  )
}

function drawPortrait(artist: Artist, number: number) {
  const random = createRandom(artist.id + number * 7)
  const [ground, second, third, fourth] = random.pick(palettes)
  const people = artist.kind === 'group' ? Math.min(4, Math.max(2, artist.memberIds.length)) : 1
  const light = circle(random.int(150, 450), random.int(120, 300), random.int(170, 260), fourth)
  const figures = Array.from({ length: people }, (_, i) => {
    const step = 600 / people
    const scale = people === 1 ? 1.25 : 0.95 - people * 0.06
    return drawFigure(
      random,
      step * (i + 0.5),
      people === 1 ? 260 : 330 - (i % 2) * 50,
      scale,
      i % 2 ? third : second,
    )
  })
  return rect(0, 0, 600, 600, ground) + `<g opacity=".6">${light}</g>` + figures.join('')
}

function drawAvatar(random: Random) {
  const [ground, second, third, fourth] = random.pick(palettes)
  if (random.chance(0.6)) {
    return rect(0, 0, 600, 600, fourth) + drawFigure(random, 300, 280, 1.3, random.pick([second, third]))
  }
  const rings = [280, 210, 140, 70].map((radius, i) =>
    circle(300, 300, radius, [second, ground, third, fourth][i] ?? ground),
  )
  return rect(0, 0, 600, 600, ground) + rings.join('') + circle(300, 300, 14, ground)
}

function drawLogo(random: Random, name: string) {
  const [ground, second, , fourth, ink] = random.pick(palettes)
  const initials = name
    .split(/\s+/)
    .filter((word) => /^\p{L}/u.test(word))
    .slice(0, 2)
    .map((word) => word[0])
    .join('')
  const shape = random.pick([
    circle(300, 260, 190, second),
    rect(110, 90, 380, 340, second, 40),
    path('M300 50L500 165V365L300 480L100 365V165Z', second),
  ])
  const size = Math.min(44, 900 / name.length)
  return (
    rect(0, 0, 600, 600, ground) +
    shape +
    text(initials, 300, 322, 180, fourth, 'text-anchor="middle" font-weight="800"') +
    text(name, 300, 550, size, ink, 'text-anchor="middle" font-weight="600"')
  )
}

function drawBands(random: Random, width: number, height: number) {
  const [ground, ...colours] = random.pick(palettes)
  const bands = Array.from({ length: 7 }, (_, i) => {
    const y = (height / 7) * i
    const bend = random.int(20, 80)
    return path(
      `M0 ${y}C${width / 3} ${y - bend} ${(width * 2) / 3} ${y + bend} ${width} ${y}V${height}H0Z`,
      colours[i % 3] ?? ground,
    )
  })
  return rect(0, 0, width, height, ground) + bands.join('')
}

/** A shelf with records and a turntable, for articles. */
function drawStillLife(random: Random) {
  const [ground, second, third, fourth] = random.pick(palettes)
  const spines = Array.from({ length: 34 }, (_, i) =>
    rect(
      40 + i * 11,
      110 + random.int(0, 14),
      9,
      210,
      random.pick([second, third, fourth, '#f5f0e6', '#2a2a2a']),
      1,
    ),
  )
  return (
    rect(0, 0, 800, 450, ground) +
    rect(0, 322, 800, 14, '#6b4a33') +
    spines.join('') +
    rect(470, 230, 280, 92, second, 10) +
    `<ellipse cx="590" cy="232" rx="112" ry="26" fill="#161616"/><ellipse cx="590" cy="230" rx="34" ry="8" fill="${fourth}"/>` +
    `<path d="M722 214L640 226" stroke="#ddd" stroke-width="6" stroke-linecap="round"/>` +
    circle(724, 214, 12, '#ddd')
  )
}
