import { useImperativeHandle, useRef, type Ref } from 'react'
import { WebView } from 'react-native-webview'
import { LinkHelper } from '@/components/routing/LinkHelper'
import { settings } from '@/platform/settings'

export type VideoFrameHandle = { post: (message: string) => void }

export type VideoFrameProps = {
  ref: Ref<VideoFrameHandle>
  address: string
  title: string
  onMessage: (message: string) => void
  /** The system has ended the frame's process. */
  onGone: () => void
}

/** The player refuses a page that claims to be its own site's, so the page around it has the web site's origin. */
export const pageOrigin = new URL(settings.webHost).origin

/** Holds the frame and passes its messages on, both ways. */
const pageAround = (address: string) => `<!doctype html>
<meta name="viewport" content="width=device-width, initial-scale=1">
<style>html, body, iframe { display: block; width: 100%; height: 100%; margin: 0; border: 0; background: #000 }</style>
<iframe allow="autoplay; encrypted-media; fullscreen" referrerpolicy="strict-origin-when-cross-origin"></iframe>
<script>
const frame = document.querySelector('iframe')
frame.src = ${JSON.stringify(address)}
const host = new URL(frame.src).origin
addEventListener('message', ({ origin, source, data }) => {
  if (origin === host && source === frame.contentWindow) ReactNativeWebView.postMessage(String(data))
})
window.post = (message) => frame.contentWindow.postMessage(message, host)
</script>`

export function VideoFrame({ ref, address, title, onMessage, onGone }: VideoFrameProps) {
  const view = useRef<WebView>(null)
  useImperativeHandle(ref, () => ({
    post: (message) => view.current?.injectJavaScript(`window.post?.(${JSON.stringify(message)}); true`),
  }))

  return (
    <WebView
      ref={view}
      source={{ html: pageAround(address), baseUrl: pageOrigin }}
      accessibilityLabel={title}
      allowsInlineMediaPlayback
      allowsFullscreenVideo
      mediaPlaybackRequiresUserAction={false}
      scrollEnabled={false}
      // The web view would hand whatever is not listed here to other apps, unasked.
      originWhitelist={['*']}
      onShouldStartLoadWithRequest={({ url, isTopFrame }) =>
        isTopFrame === false || ['about:blank', pageOrigin, `${pageOrigin}/`, address].includes(url)
      }
      onOpenWindow={({ nativeEvent }) => void LinkHelper(nativeEvent.targetUrl)}
      onMessage={({ nativeEvent }) => onMessage(nativeEvent.data)}
      onContentProcessDidTerminate={onGone}
      onRenderProcessGone={onGone}
      style={{ backgroundColor: 'black' }}
    />
  )
}
