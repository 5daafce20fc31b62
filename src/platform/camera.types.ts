import type { Ref } from 'react'

export type CameraPermission = 'granted' | 'denied' | 'undetermined'

export type CameraDevice = {
  id: string
  neutralZoom: number
  minZoom: number
  maxZoom: number
  hasTorch: boolean
  supportsFocus: boolean
}

/** A barcode or a QR code, as it is printed. */
export type DetectedCode = { value?: string }

export type Point = { x: number; y: number }

export type CameraHandle = { focus: (point: Point) => Promise<void> }

export type CameraError = { code: string; message: string }

/** The live picture of the back camera. It fills its parent. */
export type CameraViewProps = {
  ref?: Ref<CameraHandle>
  device: CameraDevice
  isActive: boolean
  zoom: number
  torch: 'on' | 'off'
  onCodes: (codes: readonly DetectedCode[]) => void
  /** A browser tells only now what its camera can do. */
  onInitialized: (device: CameraDevice) => void
  onStarted: () => void
  onStopped: () => void
  onError: (error: CameraError) => void
}
