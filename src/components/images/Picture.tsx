import { Image, type ImageProps } from 'expo-image'
import type { ImageRequireSource } from 'react-native'
import { userAgentHeader } from '@/core/userAgentHeader'
import { useLaterAttempts } from './useLaterAttempts'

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
  const { attempt, onError } = useLaterAttempts(typeof source === 'object' ? source.uri : undefined)
  return (
    <Image
      {...props}
      key={attempt}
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
      aria-hidden
      importantForAccessibility="no-hide-descendants"
    />
  )
}
