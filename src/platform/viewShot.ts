import { PixelRatio, Platform, type View } from 'react-native'
import { captureRef, releaseCapture } from 'react-native-view-shot'

export type PictureSize = { width: number; height: number }

/** Pictures of views, as PNG files that last until they are released. */
export const viewShot = {
  /** Returns a new address each time. The size is in pixels. */
  capture(view: View, { width, height }: PictureSize): Promise<string> {
    // iOS takes the size in points.
    const scale = Platform.OS === 'ios' ? PixelRatio.get() : 1
    return captureRef(view, {
      result: 'tmpfile',
      fileName: 'tempScreenshot',
      format: 'png',
      quality: 0.8,
      width: width / scale,
      height: height / scale,
    })
  },

  release: (address: string): void => releaseCapture(address),

  /** Hands picture and message to the system's share sheet; false when the user closed that. */
  async share(address: string, message: string): Promise<boolean> {
    const { default: Share } = await import('react-native-share')
    const url = address.includes('://') ? address : `file://${address}`
    return (await Share.open({ url, message, type: 'image/png', failOnCancel: false })).success
  },
}
