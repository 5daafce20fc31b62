import { escapeHtml } from '../world/markup.ts'
import { createRandom } from '../world/random.ts'
import type { Random } from '../world/random.ts'
import { artistText, mainLabel } from '../world/releases.ts'
import type { Release, World } from '../world/types.ts'
import { circle, fitted, line, palettes, path, rect, text } from './shapes.ts'
import type { Palette } from './shapes.ts'

const SIZE = 600

/** Front, back, the two sides of the disc, then inserts. All versions of a recording share the artwork. */
export function drawSleeve(world: World, release: Release, number: number): string {
  const random = createRandom(release.masterId ?? release.id)
  const palette = random.pick(palettes)
  const artist = artistText(world, release.artists)
  if (number === 0) return drawFront(random, palette, artist, release.title)
  if (number === 1) return drawBack(palette, artist, release)
  if (number <= 3) return drawDisc(world, palette, artist, release, number === 2 ? 'A' : 'B')
  return drawInsert(random, palette, release)
}

type Artwork = (random: Random, palette: Palette) => string

const points = (list: [number, number][]) =>
  list.map(([x, y]) => `${x.toFixed(1)} ${y.toFixed(1)}`).join(' L')

const artworks: Artwork[] = [
  // A sun over layered hills.
  (random, [, second, third, fourth]) => {
    const ridge = (base: number, height: number) => {
      const phase = random.next() * 6
      const ridgeLine = Array.from({ length: 21 }, (_, i): [number, number] => [
        i * 30,
        base - Math.abs(Math.sin(i * 0.42 + phase)) * height - Math.sin(i * 1.3 + phase) * 9,
      ])
      return `M0 ${SIZE} L${points(ridgeLine)} L${SIZE} ${SIZE}Z`
    }
    return (
      circle(random.int(180, 420), random.int(190, 260), random.int(90, 150), fourth) +
      path(ridge(400, 90), third) +
      path(ridge(480, 80), second) +
      path(ridge(570, 60), third, 'opacity=".55"')
    )
  },
  // Rings that drift out of the middle.
  (random, [, second, third, fourth]) => {
    const [dx, dy] = [random.int(-9, 9), random.int(-9, 9)]
    return Array.from({ length: 11 }, (_, i) =>
      circle(300 + dx * i, 300 + dy * i, 275 - i * 25, [second, third, fourth][i % 3] ?? second),
    ).join('')
  },
  // Slanted bars.
  (random, [, second, third, fourth]) => {
    const bars = Array.from({ length: 9 }, (_, i) =>
      rect(-260, -180 + i * 105, 1120, random.int(22, 84), random.pick([second, third, fourth])),
    )
    return `<g transform="rotate(${random.pick([-32, -18, 24, 45])} 300 300)">${bars.join('')}</g>`
  },
  // Tiles of quarter circles.
  (random, [, second, third, fourth]) => {
    const tiles: string[] = []
    for (let x = 0; x < 4; x++) {
      for (let y = 0; y < 4; y++) {
        const colour = random.pick([second, third, fourth])
        const turn = random.int(0, 3) * 90
        const tile = random.chance(0.75)
          ? `<path d="M0 0H150A150 150 0 0 1 0 150Z" fill="${colour}"/>`
          : circle(75, 75, 48, colour)
        tiles.push(`<g transform="translate(${x * 150} ${y * 150}) rotate(${turn} 75 75)">${tile}</g>`)
      }
    }
    return tiles.join('')
  },
  // A raster of dots that swells like a photograph in print.
  (random, [, second, third]) => {
    const [cx, cy] = [random.int(180, 420), random.int(180, 420)]
    const dots: string[] = []
    for (let x = 15; x < SIZE; x += 30) {
      for (let y = 15; y < SIZE; y += 30) {
        const distance = Math.hypot(x - cx, y - cy)
        const radius = 14 * Math.max(0.08, Math.cos(distance / 130) * 0.5 + 0.55 - distance / 900)
        dots.push(circle(x, y, Math.round(radius * 10) / 10, distance < 150 ? third : second))
      }
    }
    return dots.join('')
  },
  // Wave forms, one above the other.
  (random, [, second, third, fourth]) => {
    const peak = random.int(200, 400)
    return Array.from({ length: 22 }, (_, row) => {
      const y = 120 + row * 18
      const curve = Array.from({ length: 61 }, (_, i): [number, number] => {
        const x = 60 + i * 8
        const swell = Math.exp(-(((x - peak) / 95) ** 2))
        return [x, y - swell * random.next() * 62 - random.next() * 3]
      })
      return `<path d="M${points(curve)}" fill="none" stroke="${[second, third, fourth][row % 3]}" stroke-width="2.5"/>`
    }).join('')
  },
  // Soft shapes that overlap.
  (random, [, second, third, fourth]) =>
    Array.from({ length: 6 }, (_, i) => {
      const [x, y, r] = [random.int(80, 520), random.int(80, 520), random.int(90, 210)]
      const shape = random.chance(0.5)
        ? circle(x, y, r, [second, third, fourth][i % 3] ?? second)
        : rect(x - r, y - r / 2, r * 2, r, [second, third, fourth][i % 3] ?? second, r / 2)
      return `<g opacity=".78" transform="rotate(${random.int(0, 90)} ${x} ${y})">${shape}</g>`
    }).join(''),
  // A window with a moon, for the quiet ones.
  (random, [, second, third, fourth]) =>
    rect(110, 90, 380, 420, second, random.pick([0, 190])) +
    circle(random.int(220, 380), random.int(190, 280), 62, fourth) +
    Array.from({ length: 7 }, (_, i) => line(110, 350 + i * 24, 490, 350 + i * 24, third, 3 + i * 1.6)).join(
      '',
    ),
]

function drawFront(random: Random, palette: Palette, artist: string, title: string) {
  const [ground, , , , ink] = palette
  const art = random.pick(artworks)(random, palette)
  const font = random.pick([
    'Helvetica, Arial, sans-serif',
    'Georgia, serif',
    "'Courier New', monospace",
    "'Arial Black', Impact, sans-serif",
  ])
  const layout = random.int(0, 2)
  const heading = random.chance(0.5) ? title.toUpperCase() : title
  // A band of the ground colour keeps the words readable on any artwork.
  const words =
    layout === 0
      ? rect(0, 0, SIZE, 112, ground) +
        fitted(heading, 28, 56, 544, 46, ink, font, 800) +
        fitted(artist, 28, 92, 544, 25, ink, font)
      : layout === 1
        ? rect(0, 488, SIZE, 112, ground) +
          fitted(artist, 28, 530, 544, 27, ink, font) +
          fitted(heading, 28, 576, 544, 44, ink, font, 800)
        : rect(0, 0, SIZE, 54, ground) +
          rect(0, 540, SIZE, 60, ground) +
          fitted(artist, 28, 37, 544, 27, ink, font, 700) +
          fitted(heading, 28, 581, 544, 36, ink, font)
  return rect(0, 0, SIZE, SIZE, ground) + art + words
}

function drawBack([ground, second, , , ink]: Palette, artist: string, release: Release) {
  const tracks = release.tracks.slice(0, 16).map(({ position, title, duration }, i) => {
    const y = 168 + i * 24
    return (
      text(`${position}   ${title}`.slice(0, 52), 44, y, 17, ink) +
      text(duration, 556, y, 15, ink, 'text-anchor="end"')
    )
  })
  return (
    rect(0, 0, SIZE, SIZE, ground) +
    rect(0, 0, SIZE, 14, second) +
    fitted(artist, 44, 76, 512, 28, ink, 'Helvetica, Arial, sans-serif', 700) +
    fitted(release.title, 44, 112, 512, 24, ink) +
    tracks.join('') +
    text(`℗ & © ${release.year}`, 44, 568, 13, ink) +
    Array.from({ length: 26 }, (_, i) =>
      rect(440 + i * 4.4, 540, 1 + ((release.id >> (i % 20)) % 3), 34, ink),
    ).join('')
  )
}

function drawDisc(
  world: World,
  [, second, , fourth, ink]: Palette,
  artist: string,
  release: Release,
  side: string,
) {
  const { name, catalogNumber } = mainLabel(world, release)
  const centred = 'text-anchor="middle"'
  return (
    rect(0, 0, SIZE, SIZE, '#e9e6df') +
    circle(300, 300, 288, '#141414') +
    Array.from(
      { length: 13 },
      (_, i) =>
        `<circle cx="300" cy="300" r="${128 + i * 12}" fill="none" stroke="#2b2b2b" stroke-width="1.5"/>`,
    ).join('') +
    circle(300, 300, 112, fourth) +
    circle(300, 300, 104, second) +
    text(name.slice(0, 26), 300, 236, 14, ink, `${centred} font-weight="700"`) +
    text(`${catalogNumber} · ${side}`, 300, 256, 11, ink, centred) +
    text(release.title.slice(0, 30), 300, 350, 13, ink, centred) +
    text(artist.slice(0, 32), 300, 368, 11, ink, centred) +
    circle(300, 300, 9, '#e9e6df')
  )
}

function drawInsert(random: Random, palette: Palette, release: Release) {
  const [ground, , third, , ink] = palette
  const rows = Array.from({ length: 15 }, (_, i) => rect(60, 196 + i * 24, random.int(280, 480), 7, ink, 3))
  return (
    rect(0, 0, SIZE, SIZE, ground) +
    rect(40, 40, 520, 520, 'none', 0, `stroke="${third}" stroke-width="6"`) +
    fitted(release.title, 60, 130, 480, 38, ink, 'Georgia, serif') +
    `<g opacity=".55">${rows.join('')}</g>` +
    `<title>${escapeHtml(release.title)}</title>`
  )
}
