import { loadImage } from 'react-native-nitro-image'
import {
  createBarcodeScanner,
  type Barcode,
  type TargetBarcodeFormat,
} from 'react-native-vision-camera-barcode-scanner'
import type { DetectedCode } from './camera.types'
import { printedEAN13 } from './printedCode'

/** Must stay the same array: even an equal new one makes the camera reconfigure itself. */
export const barcodeFormats: TargetBarcodeFormat[] = ['ean-13', 'ean-8', 'upc-a', 'upc-e', 'qr-code']

export const asPrinted = ({ format, rawValue }: Barcode): DetectedCode => ({
  value: rawValue && format !== 'qr-code' ? printedEAN13(rawValue) : rawValue,
})

/** The codes in a picture file. It never leaves the device. */
export async function readCodesInPhoto(uri: string): Promise<DetectedCode[]> {
  const image = await loadImage({ filePath: uri })
  return (await createBarcodeScanner({ barcodeFormats }).scanCodesInImageAsync(image)).map(asPrinted)
}
