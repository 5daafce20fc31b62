import { useImperativeHandle, useRef, useState } from 'react'
import { Platform, StyleSheet } from 'react-native'
import { Camera, getAllCameraDevices, type CameraRef, type Constraint } from 'react-native-vision-camera'
import { useBarcodeScannerOutput } from 'react-native-vision-camera-barcode-scanner'
import { asPrinted, barcodeFormats } from './barcodeReader'
import type { CameraViewProps } from './camera.types'

// The package chooses the focus system itself, and the scanner reads pictures of the preview's size.
const constraints: Constraint[] = [{ fps: 30 }, { videoStabilizationMode: 'off' }]

export function CameraView({ ref, device, isActive, zoom, torch, ...report }: CameraViewProps) {
  const view = useRef<CameraRef>(null)
  const input = getAllCameraDevices().find(({ id }) => id === device.id)
  // Android refuses torch and zoom until the camera runs.
  const [isStopped, setStopped] = useState(Platform.OS === 'android')
  useImperativeHandle(ref, () => ({ focus: async (point) => view.current?.focusTo(point) }))

  const onError = ({ name, message }: Error) => report.onError({ code: name, message })
  const scanner = useBarcodeScannerOutput({
    barcodeFormats,
    onBarcodeScanned: (codes) => codes.length > 0 && report.onCodes(codes.map(asPrinted)),
    onError,
  })

  // A camera that stops forgets its torch and zoom, and the package sets each only when it changes.
  const kept = isStopped ? {} : { zoom, torchMode: device.hasTorch ? torch : undefined }
  return (
    <Camera
      ref={view}
      style={StyleSheet.absoluteFill}
      device={input ?? 'back'}
      outputs={[scanner]}
      constraints={constraints}
      isActive={isActive}
      {...kept}
      onConfigured={() => report.onInitialized(device)}
      onStarted={() => {
        setStopped(false)
        report.onStarted()
      }}
      onStopped={() => {
        setStopped(true)
        report.onStopped()
      }}
      onError={onError}
    />
  )
}
