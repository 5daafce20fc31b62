// Draws the bitmap pictures that ship with the app into assets/images: npx node scripts/images.ts
import { mkdirSync } from 'node:fs'
import { chromium } from 'playwright-core'
import { shapes, type ShapeName } from '../src/icons/shapes.ts'
import { wordMark } from '../src/icons/wordMark.ts'
import { findBrowser } from './browser.ts'

type Picture = { width: number; height: number; svg: string }

const paper = '#E4E0D5'
const shade = '#CFC9BA'
const ink = '#8A8577'
const gold = '#E8A317'
const grey = '#B9B5AA'

const square = (side: number, svg: string): Picture => ({ width: side, height: side, svg })

/** A shape of the icon set, fitted into a box by its edges. */
function glyph(name: ShapeName, x: number, y: number, width: number, height: number, fill: string) {
  const [left, top, w, h] = shapes[name].bounds
  const scale = Math.min(width / w, height / h)
  const place = `translate(${x + (width - w * scale) / 2} ${y + (height - h * scale) / 2}) scale(${scale}) translate(${-left} ${-top})`
  return `<path transform="${place}" fill="${fill}" d="${shapes[name].path}"/>`
}

const rings = (x: number, y: number, radii: number[], colour: string, width = 1.5) =>
  radii
    .map(
      (r) => `<circle cx="${x}" cy="${y}" r="${r}" fill="none" stroke="${colour}" stroke-width="${width}"/>`,
    )
    .join('')

const steps = (from: number, to: number, by: number) =>
  Array.from({ length: Math.floor((to - from) / by) + 1 }, (_, i) => from + i * by)

const ground = `<rect width="400" height="400" fill="${paper}"/>`

const record = `${ground}
  <circle cx="200" cy="200" r="150" fill="${ink}"/>${rings(200, 200, steps(70, 140, 10), shade, 1)}
  <circle cx="200" cy="200" r="54" fill="${gold}"/><circle cx="200" cy="200" r="9" fill="${paper}"/>`

const microphone = `${ground}
  <rect x="150" y="70" width="100" height="160" rx="50" fill="${ink}"/>
  ${[110, 135, 160].map((y) => `<rect x="165" y="${y}" width="70" height="6" rx="3" fill="${shade}"/>`).join('')}
  <path d="M115 180a85 85 0 0 0 170 0" fill="none" stroke="${ink}" stroke-width="16" stroke-linecap="round"/>
  <path d="M200 268v56M150 328h100" stroke="${gold}" stroke-width="16" stroke-linecap="round"/>`

const recordLabel = `${ground}
  <circle cx="200" cy="200" r="140" fill="${shade}"/>${rings(200, 200, [126], ink, 4)}
  <path d="M74 200h252" stroke="${ink}" stroke-width="4"/>
  <path d="M120 232h160M140 256h120" stroke="${ink}" stroke-width="8" stroke-linecap="round"/>
  <path d="M140 150l20-24 20 24 20-24 20 24 20-24 20 24" fill="none" stroke="${gold}" stroke-width="10" stroke-linejoin="round" stroke-linecap="round"/>
  <circle cx="200" cy="200" r="12" fill="${paper}"/>`

const person = (back: string, front: string) => `<rect width="400" height="400" fill="${back}"/>
  <circle cx="200" cy="155" r="72" fill="${front}"/><path d="M50 400c0-90 66-140 150-140s150 50 150 140Z" fill="${front}"/>`

const star = (fill: string, shape: ShapeName = 'mdiStar') => square(96, glyph(shape, 4, 4, 88, 88, fill))

const halfStar = square(
  96,
  `${glyph('mdiStar', 4, 4, 88, 88, grey)}<clipPath id="half"><rect width="48" height="96"/></clipPath>
  <g clip-path="url(#half)">${glyph('mdiStar', 4, 4, 88, 88, gold)}</g>`,
)

const logo = (fill: string): Picture => ({
  width: 696,
  height: 200,
  svg: `<path transform="translate(10 14) scale(4)" fill="${fill}" fill-rule="evenodd" d="${wordMark}"/>`,
})

const waves = (colour: string) =>
  steps(-40, 1000, 34)
    .map(
      (y) =>
        `<path d="M-20 ${y}c90-60 180 60 270 0s180-60 270 0 180 60 270 0" fill="none" stroke="${colour}" stroke-width="9"/>`,
    )
    .join('')

const bars = (colour: string) =>
  steps(14, 620, 26)
    .map((x, i) => {
      const height = 120 + ((i * 7919) % 23) * 26
      return `<rect x="${x}" y="${(900 - height) / 2}" width="12" height="${height}" rx="6" fill="${colour}"/>`
    })
    .join('')

/** The same pattern on the share card's ground and, smaller, on the editor's button for it. */
function texture(draw: (colour: string) => string) {
  const dark = `<rect width="640" height="900" fill="#20201F"/>${draw('#6C6B68')}`
  return {
    // The card tints the pattern, so it has no ground of its own. The dark home shows it as it is.
    card: { width: 640, height: 900, svg: `<g opacity="0.18">${draw('#FFFFFF')}</g>` },
    button: square(160, `<g transform="scale(0.4) translate(-120 -250)">${dark}</g>`),
  }
}

const grooves = texture((colour) => rings(320, 450, steps(40, 600, 16), colour, 5))
const wavy = texture(waves)
const levels = texture(bars)

const pictures: Record<string, Picture> = {
  default_artist: square(400, microphone),
  default_label: square(400, recordLabel),
  default_release: square(400, record),
  vellomi_logo: logo('#F5F4EC'),
  vellomi_logo_black: logo('#0F0F0F'),
  BackwardButton: square(96, glyph('mdiSkipPrevious', 16, 16, 64, 64, ink)),
  ForwardButton: square(
    96,
    `<g transform="translate(96 0) scale(-1 1)">${glyph('mdiSkipPrevious', 16, 16, 64, 64, ink)}</g>`,
  ),
  userPlaceholder: square(400, person(shade, ink)),
  common_user: square(400, person(paper, grey)),
  emptyUserImage: square(400, person('#3A3935', '#8A8577')),
  SellerAvatarDefault: square(400, `${ground}${glyph('mdiStorefront', 90, 90, 220, 220, ink)}`),
  paypal: {
    width: 600,
    height: 120,
    svg: `<rect width="600" height="120" rx="16" fill="#FFC439"/>${glyph('faPaypal', 176, 30, 52, 60, '#003087')}
      <text x="244" y="78" font-family="Arial, Helvetica, sans-serif" font-weight="700" font-style="italic" font-size="52" fill="#003087">Pay<tspan fill="#0070E0">Pal</tspan></text>`,
  },
  bg_overlay: {
    width: 8,
    height: 400,
    svg: `<linearGradient id="fade" x2="0" y2="1"><stop stop-opacity=".25"/><stop offset="1" stop-opacity=".85"/></linearGradient><rect width="8" height="400" fill="url(#fade)"/>`,
  },
  star: star(gold),
  star_filled: star(grey),
  star_half: halfStar,
  star_outline: star(ink, 'mdiStarOutline'),
  photo_library: square(
    200,
    `<circle cx="100" cy="100" r="100" fill="${paper}"/>${glyph('mdiImageMultiple', 50, 50, 100, 100, ink)}`,
  ),
  subscribe: square(96, glyph('mdiBellOutline', 14, 14, 68, 68, ink)),
  dropdown: square(48, glyph('mdiMenuDown', 10, 14, 28, 20, ink)),
  iOSMessage: square(
    120,
    `<linearGradient id="g" x2="0" y2="1"><stop stop-color="#5FF777"/><stop offset="1" stop-color="#0BBC29"/></linearGradient>
    <rect width="120" height="120" rx="27" fill="url(#g)"/><path fill="#fff" d="M60 26c-24 0-42 14-42 33 0 11 7 21 17 27 0 5-3 9-7 12 8 0 14-3 18-7 4 1 9 1 14 1 24 0 42-14 42-33S84 26 60 26Z"/>`,
  ),
  ShareableTexture1: grooves.card,
  ShareableTexture2: wavy.card,
  ShareableTexture3: levels.card,
  ShareableTexture1Black: grooves.button,
  ShareableTexture2Black: wavy.button,
  ShareableTexture3Black: levels.button,
}

const split = 'M48 498a464 464 0 0 1 928 0H672a160 160 0 0 0-320 0Z'

/** The record of the app's icon, split along one diagonal. */
const disc = (scale: number, fill: string) =>
  square(
    1024,
    `<g fill="${fill}" transform="translate(512 512) scale(${scale}) rotate(-45) translate(-512 -512)">
      <path d="${split}"/><path transform="rotate(180 512 512)" d="${split}"/><circle cx="512" cy="512" r="62"/></g>`,
  )

Object.assign(pictures, {
  appIcon: {
    ...disc(0.72, '#0F0F0F'),
    svg: `<rect width="1024" height="1024" fill="#F5F4EC"/>${disc(0.72, '#0F0F0F').svg}`,
  },
  appIconForeground: disc(0.5, '#0F0F0F'),
  appIconForegroundDark: disc(0.5, '#F5F4EC'),
  // Android takes only its shape.
  notificationIcon: square(96, `<g transform="scale(0.09375)">${disc(1, '#FFFFFF').svg}</g>`),
})

mkdirSync('assets/images', { recursive: true })
const browser = await chromium.launch({ executablePath: findBrowser() })
const page = await browser.newPage()
for (const [name, { width, height, svg }] of Object.entries(pictures)) {
  await page.setViewportSize({ width, height })
  await page.setContent(
    `<body style="margin:0"><svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" style="display:block">${svg}</svg>`,
  )
  await page.screenshot({ path: `assets/images/${name}.png`, omitBackground: true })
}
await browser.close()
console.log(`${Object.keys(pictures).length} pictures`)
