import { useState } from 'react'
import { Image, Platform, type ImageRequireSource } from 'react-native'
import { CommonImage, type CommonImageProps } from '@/components/images/CommonImage'
import { userAgentHeader } from '@/core/userAgentHeader'

type CardPictureProps = Pick<CommonImageProps, 'defaultSource' | 'resizeMode' | 'onLoadEnd' | 'style'> & {
  source: string | ImageRequireSource | null | undefined
}

/**
 * A picture that can be captured. On Android those of `CommonImage` can't, since they are hardware bitmaps, so React
 * Native's own `Image` is used there.
 */
export function CardPicture(props: CardPictureProps) {
  const { source, defaultSource, resizeMode = 'contain', ...others } = props
  const [failed, setFailed] = useState<typeof source>()
  if (Platform.OS !== 'android') return <CommonImage {...props} />

  const shown = source && source !== failed ? source : defaultSource
  return (
    <Image
      {...others}
      resizeMode={resizeMode}
      source={typeof shown === 'string' ? { uri: shown, headers: userAgentHeader } : shown}
      // The capture doesn't wait for a picture to fade in.
      fadeDuration={0}
      onError={() => setFailed(source)}
    />
  )
}
