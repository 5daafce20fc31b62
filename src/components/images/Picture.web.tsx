import { useEffect, useEffectEvent, useLayoutEffect, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { useIsFirstPaintDone } from '@/components/hooks/useIsFirstPaintDone'
import type { PictureProps } from './Picture'
import { useImageRetries } from './useImageRetries'

/** In the browser the app's own images are addresses as well. */
const addressOf = (image: PictureProps['source']) => (typeof image === 'object' ? image.uri : undefined)

const placeholderSizes = { contain: 'contain', cover: 'cover', fill: '100% 100%', 'scale-down': 'contain' }

/** An empty image, shown instead of the browser's icon for a broken one. */
const BLANK = 'data:image/gif;base64,R0lGODlhAQABAAAAACH5BAEKAAEALAAAAAABAAEAAAICTAEAOw=='

const isThere = (image: HTMLImageElement) => image.complete && image.naturalWidth > 0 && image.src !== BLANK

/** The browser's own image. The image package measures the page on each render, which slows down a list of covers. */
export function Picture({
  source,
  placeholder,
  fit,
  blur,
  style,
  testID,
  onLoadStart,
  onLoadEnd,
}: PictureProps) {
  const image = useRef<HTMLImageElement>(null)
  // Images on the first screen would delay the browser's first paint.
  const address = useIsFirstPaintDone() ? addressOf(source ?? placeholder) : undefined

  const { attempt, onError } = useImageRetries(address)

  const start = useEffectEvent(() => onLoadStart?.())
  useEffect(() => {
    if (address) start()
  }, [address])

  // The placeholder is the image's background, so that nothing has to render again when the image has loaded.
  const behind = addressOf(placeholder)
  const coverUp = () => {
    if (!image.current) return
    const isCovered = behind && !isThere(image.current)
    image.current.style.background = isCovered
      ? `url("${behind}") center / ${placeholderSizes[fit]} no-repeat`
      : ''
  }
  useLayoutEffect(coverUp)

  return (
    <View aria-hidden testID={testID} style={[styles.frame, style]}>
      {address && (
        <img
          // Without a key, the previous picture would stay until this one has loaded.
          key={`${address} ${attempt}`}
          ref={image}
          alt=""
          loading="lazy"
          decoding="async"
          src={address}
          style={{
            position: 'absolute',
            width: '100%',
            height: '100%',
            objectFit: fit,
            filter: blur ? `blur(${blur}px)` : undefined,
          }}
          onLoad={() => {
            coverUp()
            onLoadEnd?.()
          }}
          onError={({ currentTarget }) => {
            if (currentTarget.src === BLANK) return
            currentTarget.setAttribute('src', BLANK)
            onError()
          }}
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({ frame: { overflow: 'hidden' } })
