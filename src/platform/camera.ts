export type CameraPermission = 'granted' | 'denied' | 'undetermined'

const load = async () => (await import('expo-camera')).Camera

export const camera = {
  permissionStatus: async (): Promise<CameraPermission> =>
    (await (await load()).getCameraPermissionsAsync()).status,
  requestPermission: async (): Promise<CameraPermission> =>
    (await (await load()).requestCameraPermissionsAsync()).status,
}
