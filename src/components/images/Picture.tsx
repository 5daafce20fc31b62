import { Image, type ImageProps } from 'expo-image'
import type { ImageRequireSource } from 'react-native'
import { userAgentHeader } from '@/core/userAgentHeader'
import { useImageRetries } from './useImageRetries'

export type PictureProps = Pick<ImageProps, 'style' | 'testID'> & {
  source: { uri: string; isPlainAddress?: boolean } | ImageRequireSource | undefined
  placeholder?: ImageRequireSource
  fit: 'contain' | 'cover' | 'fill' | 'scale-down'
  blur?: number
  accessible: boolean
  onLoadStart?: () => void
  onLoadEnd?: () => void
}

/** What draws a `CommonImage`. */
export function Picture({ source, placeholder, fit, blur, ...props }: PictureProps) {
  const address = typeof source === 'object' ? source.uri : undefined
  const { attempt, onError } = useImageRetries(address)
  return (
    <Image
      {...props}
      key={attempt}
      // Without it, the previous picture would stay until this one has loaded.
      recyclingKey={address}
      onError={onError}
      source={
        typeof source === 'object'
          ? { uri: source.uri, headers: source.isPlainAddress ? userAgentHeader : undefined }
          : (source ?? placeholder)
      }
      placeholder={placeholder}
      contentFit={fit}
      placeholderContentFit={fit}
      blurRadius={blur}
      role="img"
      accessibilityElementsHidden
      importantForAccessibility="no-hide-descendants"
    />
  )
}
