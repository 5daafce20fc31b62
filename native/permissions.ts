// All permissions that the app may request. `src/nativeConfig.test.ts` fails when a package adds any other.

/** Each with the feature that needs it. */
export const androidPermissions = {
  INTERNET: 'talking to the service',
  ACCESS_NETWORK_STATE: 'telling mobile data from a wireless network before a picture is saved',
  ACCESS_WIFI_STATE: 'telling mobile data from a wireless network before a picture is saved',
  CAMERA: 'scanning barcodes; the system picks a photo without any permission',
  VIBRATE: 'the sign that a barcode was read',
  WRITE_EXTERNAL_STORAGE: 'saving a picture, up to Android 12',
  MODIFY_AUDIO_SETTINGS: 'playing previews',
  FOREGROUND_SERVICE: 'playing previews in the background',
  FOREGROUND_SERVICE_MEDIA_PLAYBACK: 'playing previews in the background',
  WAKE_LOCK: 'loading the next preview while the screen is locked',
  POST_NOTIFICATIONS: 'notifications',
}

/** What packages declare for features that the app does not use. */
export const unusedAndroidPermissions = [
  'ACTIVITY_RECOGNITION',
  'DOWNLOAD_WITHOUT_NOTIFICATION',
  'READ_EXTERNAL_STORAGE',
  'READ_MEDIA_AUDIO',
  'READ_MEDIA_IMAGES',
  'READ_MEDIA_VIDEO',
  'READ_MEDIA_VISUAL_USER_SELECTED',
  'RECEIVE_BOOT_COMPLETED',
  'RECORD_AUDIO',
  'SYSTEM_ALERT_WINDOW',
]

/** Each with the reason that the system shows when it asks the user. */
export const iosPermissions = {
  NSCameraUsageDescription: 'Vellomi uses the camera to scan the barcodes of records.',
  NSPhotoLibraryAddUsageDescription: 'Vellomi saves the pictures that you choose.',
  NSPhotoLibraryUsageDescription:
    'Vellomi reads the barcode in a photo that you choose, and keeps saved pictures in an album.',
}
