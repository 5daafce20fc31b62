import { Directory, File, Paths } from 'expo-file-system'
import { Album, Asset, getPermissionsAsync, requestPermissionsAsync } from 'expo-media-library'
import type { SavePicture } from './savePicture.types'

let downloads = 0

export const savePicture: SavePicture = async ({ url, name }, { album }) => {
  // Adding a photo needs less access than finding an album, and may be allowed where that is refused.
  const { granted, accessPrivileges } = await requestPermissionsAsync(!album)
  if (!granted && !(await getPermissionsAsync(true)).granted)
    throw new Error('No access to the photo library')

  // A folder for each download, so that equal names don't collide and no file of the app's own is overwritten.
  const folder = new Directory(Paths.cache, `picture-${Date.now()}-${downloads++}`)
  folder.create()
  try {
    const { uri } = await File.downloadFileAsync(url, new File(folder, name))
    // With access to chosen photos only, or to none, albums are out of reach.
    if (album && accessPrivileges === 'all') await saveToAlbum(uri, album)
    else await Asset.create(uri)
    return 'saved'
  } finally {
    folder.delete()
  }
}

async function saveToAlbum(uri: string, title: string) {
  const album = await Album.get(title)
  await (album ? Asset.create(uri, album) : Album.create(title, [uri]))
}
