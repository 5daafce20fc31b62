import type { ImageRequireSource } from 'react-native'
import { Picture, type PictureProps } from './Picture'

type ResizeMode = 'contain' | 'cover' | 'stretch' | 'center'

export type CommonImageSource =
  string | { uri?: unknown; default?: unknown } | ImageRequireSource | null | undefined

export type CommonImageProps = Pick<
  PictureProps,
  'style' | 'blur' | 'onLoadStart' | 'onLoadEnd' | 'testID'
> & {
  source?: CommonImageSource
  /** One of the app's own images, shown while the source loads or when there is none. */
  defaultSource?: ImageRequireSource
  resizeMode?: ResizeMode
  accessibleImage?: boolean
}

const fits: Record<ResizeMode, PictureProps['fit']> = {
  contain: 'contain',
  cover: 'cover',
  stretch: 'fill',
  center: 'scale-down',
}

/** A decorative picture: screen readers skip it, so what it shows must also be said in a text or label. */
export function CommonImage({
  source,
  defaultSource,
  resizeMode = 'contain',
  accessibleImage = true,
  ...props
}: CommonImageProps) {
  return (
    <Picture
      {...props}
      source={readSource(source)}
      placeholder={defaultSource}
      fit={fits[resizeMode]}
      accessible={accessibleImage}
    />
  )
}

function readSource(source: CommonImageSource): PictureProps['source'] {
  if (typeof source === 'number') return source
  const isPlainAddress = typeof source === 'string'
  const address = isPlainAddress ? source : source?.uri || source?.default
  const uri = typeof address === 'string' ? address.trim() : ''
  return uri ? { uri, isPlainAddress } : undefined
}
