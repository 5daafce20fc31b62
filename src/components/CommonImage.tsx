import { Image, type ImageContentFit, type ImageProps, type ImageSource } from 'expo-image'
import type { ImageRequireSource } from 'react-native'
import { imageHeaders } from './imageHeaders'

type ResizeMode = 'contain' | 'cover' | 'stretch' | 'center'

export type CommonImageSource =
  string | { uri?: unknown; default?: unknown } | ImageRequireSource | null | undefined

export type CommonImageProps = Pick<ImageProps, 'style' | 'onLoadStart' | 'onLoadEnd' | 'testID'> & {
  source?: CommonImageSource
  /** One of the app's own images, shown while the source loads or when there is none. */
  defaultSource?: ImageRequireSource
  resizeMode?: ResizeMode
  blur?: number
  accessibleImage?: boolean
}

const contentFit: Record<ResizeMode, ImageContentFit> = {
  contain: 'contain',
  cover: 'cover',
  stretch: 'fill',
  center: 'scale-down',
}

/** A picture that decorates: screen readers pass over it, so what it tells must stand beside it or in a label. */
export function CommonImage({
  source,
  defaultSource,
  resizeMode = 'contain',
  blur,
  accessibleImage = true,
  ...props
}: CommonImageProps) {
  return (
    <Image
      {...props}
      source={toImageSource(source) ?? defaultSource}
      placeholder={defaultSource}
      contentFit={contentFit[resizeMode]}
      placeholderContentFit={contentFit[resizeMode]}
      blurRadius={blur}
      accessible={accessibleImage}
      role="img"
      aria-hidden
      importantForAccessibility="no-hide-descendants"
    />
  )
}

function toImageSource(source: CommonImageSource): ImageSource | number | undefined {
  if (typeof source === 'number') return source
  if (typeof source === 'string') return withAddress(source, imageHeaders)
  return withAddress(source?.uri || source?.default)
}

function withAddress(address: unknown, headers?: Record<string, string>): ImageSource | undefined {
  const uri = typeof address === 'string' ? address.trim() : ''
  return uri ? { uri, headers } : undefined
}
