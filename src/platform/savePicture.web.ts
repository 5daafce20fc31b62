import type { SavePicture } from './savePicture.types'

export const savePicture: SavePicture = async ({ url, name }) => {
  // A plain link to the picture would not report a failure, nor save a picture of another host.
  const reply = await fetch(url)
  if (!reply.ok) throw new Error(`The picture's host answered ${reply.status}.`)
  const href = URL.createObjectURL(await reply.blob())
  Object.assign(document.createElement('a'), { href, download: name }).click()
  setTimeout(() => URL.revokeObjectURL(href), 60_000)
  return 'saved'
}
