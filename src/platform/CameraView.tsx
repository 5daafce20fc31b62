import { useImperativeHandle, useRef } from 'react'
import { StyleSheet } from 'react-native'
import { Camera, type CameraRef, type Constraint } from 'react-native-vision-camera'
import { useBarcodeScannerOutput } from 'react-native-vision-camera-barcode-scanner'
import { asPrinted, barcodeFormats } from './barcodeReader'
import type { CameraViewProps } from './camera.types'

// The package chooses the focus system itself, and the scanner reads pictures of the preview's size.
const constraints: Constraint[] = [{ fps: 30 }, { videoStabilizationMode: 'off' }]

export function CameraView({ ref, device, isActive, zoom, torch, ...report }: CameraViewProps) {
  const view = useRef<CameraRef>(null)
  useImperativeHandle(ref, () => ({ focus: async (point) => view.current?.focusTo(point) }))

  const onError = ({ name, message }: Error) => report.onError({ code: name, message })
  const scanner = useBarcodeScannerOutput({
    barcodeFormats,
    onBarcodeScanned: (codes) => codes.length > 0 && report.onCodes(codes.map(asPrinted)),
    onError,
  })

  return (
    <Camera
      ref={view}
      style={StyleSheet.absoluteFill}
      device="back"
      outputs={[scanner]}
      constraints={constraints}
      isActive={isActive}
      zoom={zoom}
      torchMode={device.hasTorch ? torch : undefined}
      onConfigured={() => report.onInitialized(device)}
      onStarted={report.onStarted}
      onStopped={report.onStopped}
      onError={onError}
    />
  )
}
