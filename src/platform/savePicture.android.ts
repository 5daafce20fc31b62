import { PermissionsAndroid, Platform, type Rationale } from 'react-native'
import BlobUtil from 'react-native-blob-util'
import type { SavePicture } from './savePicture.types'

async function hasAndroidPermission(explanation?: Rationale) {
  const permission = PermissionsAndroid.PERMISSIONS.WRITE_EXTERNAL_STORAGE
  if (Number(Platform.Version) >= 33 || (await PermissionsAndroid.check(permission))) return true
  return (await PermissionsAndroid.request(permission, explanation)) === 'granted'
}

export const savePicture: SavePicture = async ({ url, name, extension }, { description, explanation }) => {
  if (!(await hasAndroidPermission(explanation))) return 'denied'
  return BlobUtil.config({
    fileCache: true,
    appendExt: extension,
    addAndroidDownloads: {
      useDownloadManager: true,
      notification: true,
      title: name,
      description,
      // `DownloadDir` is a folder of the app's own, which the user does not find.
      path: `${BlobUtil.fs.dirs.LegacyDownloadDir}/${name}`,
    },
  })
    .fetch('GET', url)
    .then(
      () => 'saved' as const,
      () => 'interrupted' as const,
    )
}
