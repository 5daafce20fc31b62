const SIZE = 16

/** A system without the flags draws empty boxes or two letters in their place, which have no colours. */
function isColourful(text: string) {
  const canvas = document.createElement('canvas')
  canvas.width = canvas.height = SIZE
  const pen = canvas.getContext('2d', { willReadFrequently: true })
  if (!pen) return false
  pen.textBaseline = 'top'
  pen.font = `${SIZE - 4}px sans-serif`
  pen.fillText(text, 0, 0)
  const { data } = pen.getImageData(0, 0, SIZE, SIZE)
  return data.some((value, place) => place % 4 < 3 && value > 0)
}

/** Whether the device's font has the flags of countries. */
export const hasFlagEmoji = isColourful('🇬🇧')
