// The browser's barcode decoder. Phones have their own: see `barcodeReader.ts`.
import { Asset } from 'expo-asset'
import { prepareZXingModule, purgeZXingModule, readBarcodes, type ReadResult } from 'zxing-wasm/reader'
import type { DetectedCode } from './camera.types'
import { printedEAN13 } from './printedCode'

type Pass = { degrees?: number; evensLight?: boolean }

/** The decoder reads along rows and columns only, and mistakes shadows for bars. Each pass works around one of these. */
export const passes: readonly Pass[] = [
  {},
  { degrees: 45 },
  { evensLight: true },
  { degrees: 22 },
  { degrees: 67 },
]

const LONGEST_SIDE = 2000

// By default the package fetches this file from an outside host.
const overrides = { locateFile: () => Asset.fromModule(require('zxing-wasm/reader/zxing_reader.wasm')).uri }

export async function decodePicture(
  picture: CanvasImageSource,
  width: number,
  height: number,
  { degrees = 0, evensLight }: Pass = {},
): Promise<DetectedCode[]> {
  await prepareZXingModule({ overrides, fireImmediately: true }).catch((error: unknown) => {
    // Otherwise one failed download would stay for the life of the page.
    purgeZXingModule()
    throw error
  })
  const scale = Math.min(1, LONGEST_SIDE / Math.max(width, height))
  const drawn = drawTurned(picture, width * scale, height * scale, degrees)
  const results = await readBarcodes(evensLight ? evenlyLit(drawn) : pixelsOf(drawn), {
    formats: ['EAN13', 'EAN8', 'UPCA', 'UPCE', 'QRCode'],
    maxNumberOfSymbols: 1,
  })
  return results.map((result) => ({ value: asPrinted(result) }))
}

function asPrinted({ format, text, extra }: ReadResult) {
  // The text of a UPC-E code is its long form.
  if (format === 'UPCE') return /"UPCE":"(\d{8})"/.exec(extra)?.[1] ?? text
  return format === 'EAN13' || format === 'UPCA' ? printedEAN13(text) : text
}

function drawTurned(picture: CanvasImageSource, width: number, height: number, degrees = 0) {
  const angle = (degrees * Math.PI) / 180
  const canvas = document.createElement('canvas')
  canvas.width = Math.ceil(width * Math.cos(angle) + height * Math.sin(angle))
  canvas.height = Math.ceil(width * Math.sin(angle) + height * Math.cos(angle))
  const context = canvas.getContext('2d', { willReadFrequently: true })
  if (!context) throw new Error('The browser gives no canvas.')
  context.fillStyle = 'white'
  context.fillRect(0, 0, canvas.width, canvas.height)
  context.imageSmoothingQuality = 'medium'
  context.translate(canvas.width / 2, canvas.height / 2)
  context.rotate(angle)
  context.drawImage(picture, -width / 2, -height / 2, width, height)
  return context
}

const pixelsOf = (context: CanvasRenderingContext2D) =>
  context.getImageData(0, 0, context.canvas.width, context.canvas.height)

/** Divides each pixel by the brightness around it, taken from a shrunken copy. */
function evenlyLit(context: CanvasRenderingContext2D) {
  const { width, height } = context.canvas
  const small = drawTurned(context.canvas, Math.ceil(width / 40), Math.ceil(height / 40))
  const light = pixelsOf(drawTurned(small.canvas, width, height)).data
  const pixels = pixelsOf(context)
  const { data } = pixels
  for (let at = 0; at < data.length; at += 4)
    data[at] = data[at + 1] = data[at + 2] = (160 * (data[at + 1] ?? 0)) / (light[at + 1] || 1)
  return pixels
}
