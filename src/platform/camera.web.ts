import type { CameraDevice, CameraPermission } from './camera.types'

// Not every browser reports this permission, or remembers a yes after the page is closed.
let lastAnswer: CameraPermission = 'undetermined'

const queryPermission = async () => navigator.permissions.query({ name: 'camera' })

export const camera = {
  async permissionStatus(): Promise<CameraPermission> {
    const state = (await queryPermission().catch(() => undefined))?.state
    return state === 'granted' || state === 'denied' ? state : lastAnswer
  },

  /** A browser asks when the camera is first opened. Without one there is nothing to ask. */
  async requestPermission(): Promise<CameraPermission> {
    if (!(await camera.backDevice())) return 'undetermined'
    try {
      const stream = await navigator.mediaDevices.getUserMedia({ video: { facingMode: 'environment' } })
      stream.getTracks().forEach((track) => track.stop())
      lastAnswer = 'granted'
    } catch (error) {
      const isBusy = error instanceof DOMException && error.name === 'NotReadableError'
      lastAnswer = isBusy ? 'granted' : 'denied'
    }
    return lastAnswer
  },

  onPermissionChange(listener: () => void): () => void {
    const status = queryPermission().catch(() => undefined)
    void status.then((known) => known?.addEventListener('change', listener))
    return () => void status.then((known) => known?.removeEventListener('change', listener))
  },

  /** Any camera will do, since a laptop has none at its back. */
  async backDevice(): Promise<CameraDevice | undefined> {
    // Pages without https have no media devices.
    const devices = (await navigator.mediaDevices?.enumerateDevices()) ?? []
    if (!devices.some(({ kind }) => kind === 'videoinput')) return undefined
    return { id: 'back', neutralZoom: 1, minZoom: 1, maxZoom: 1, hasTorch: false, supportsFocus: false }
  },
}
