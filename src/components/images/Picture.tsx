import { Image, type ImageProps } from 'expo-image'
import type { ImageRequireSource } from 'react-native'
import { userAgentHeader } from '@/core/userAgentHeader'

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
  return (
    <Image
      {...props}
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
      aria-hidden
      importantForAccessibility="no-hide-descendants"
    />
  )
}
