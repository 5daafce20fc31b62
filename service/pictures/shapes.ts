import { escapeHtml } from '../world/markup.ts'

/** Ground, three colours for the artwork, and the ink for words on the ground. */
export type Palette = [string, string, string, string, string]

export const palettes: Palette[] = [
  ['#f3e9d2', '#d1495b', '#00798c', '#edae49', '#22303c'],
  ['#1b1b3a', '#693668', '#a74482', '#f84aa7', '#fbe9f4'],
  ['#0b3c49', '#731963', '#f4a259', '#fffdfd', '#f6f1e7'],
  ['#e8e4da', '#2f4858', '#33658a', '#f26419', '#1d2a33'],
  ['#22223b', '#4a4e69', '#9a8c98', '#f2e9e4', '#f2e9e4'],
  ['#fefae0', '#606c38', '#283618', '#dda15e', '#283618'],
  ['#101010', '#d62828', '#f77f00', '#fcbf49', '#eae2b7'],
  ['#cdeae5', '#006d77', '#83c5be', '#e29578', '#073b3f'],
  ['#ffcdb2', '#b5838d', '#6d6875', '#e5989b', '#3b3541'],
  ['#14213d', '#fca311', '#4f6d9b', '#e5e5e5', '#ffffff'],
  ['#f7f3ea', '#111111', '#c1121f', '#8d99ae', '#111111'],
  ['#2d3a2d', '#a3b18a', '#588157', '#dad7cd', '#f1efe6'],
  ['#ffe8a3', '#ef476f', '#118ab2', '#06d6a0', '#073b4c'],
  ['#3d1f1f', '#a44a3f', '#d4a276', '#f6efe6', '#f6e7d8'],
  ['#dbe7f5', '#1d3557', '#457b9d', '#e63946', '#14273f'],
  ['#f1f1f1', '#7a7a7a', '#3a3a3a', '#bdbdbd', '#1a1a1a'],
]

export const rect = (
  x: number,
  y: number,
  width: number,
  height: number,
  fill: string,
  radius = 0,
  more = '',
) => `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${radius}" fill="${fill}" ${more}/>`

export const circle = (x: number, y: number, radius: number, fill: string) =>
  `<circle cx="${x}" cy="${y}" r="${radius}" fill="${fill}"/>`

export const path = (d: string, fill: string, more = '') => `<path d="${d}" fill="${fill}" ${more}/>`

export const line = (x1: number, y1: number, x2: number, y2: number, colour: string, width: number) =>
  `<path d="M${x1} ${y1}L${x2} ${y2}" stroke="${colour}" stroke-width="${width}"/>`

const SANS = 'Helvetica, Arial, sans-serif'

export const text = (words: string, x: number, y: number, size: number, fill: string, more = '') =>
  `<text x="${x}" y="${y}" font-family="${SANS}" font-size="${size}" fill="${fill}" ${more}>${escapeHtml(words)}</text>`

/** One line of text, made smaller until it fits the width. */
export function fitted(
  words: string,
  x: number,
  y: number,
  width: number,
  size: number,
  fill: string,
  font = SANS,
  weight = 400,
) {
  const isWide = /Courier|Black/.test(font) || weight > 600 || words === words.toUpperCase()
  const widthOfLetter = isWide ? 0.72 : 0.56
  const fitting = Math.min(size, width / (Math.max(words.length, 1) * widthOfLetter))
  return `<text x="${x}" y="${y}" font-family="${font}" font-weight="${weight}" font-size="${fitting.toFixed(1)}" fill="${fill}">${escapeHtml(words)}</text>`
}
