import { useState } from 'react'
import { useWindowDimensions, View } from 'react-native'
import { WebView } from 'react-native-webview'
import { LinkHelper } from '@/components/routing/LinkHelper'
import { device } from '@/platform/device'
import { isWebAddress } from '@/utils/isWebAddress'
import { noticePage, readHeight } from './noticePage'

/** Notices are made for wide windows: the page is laid out this many times as wide as its box, and shrunk. */
const SHRINK = 3

/** Enlarges what the shrinking would make too small, and reports where the content ends. */
const measure = `(function () {
  document.querySelectorAll('p, span, div, h1, h2, h3, h4, h5, h6, li, td').forEach(function (text) {
    text.style.fontSize = parseFloat(getComputedStyle(text).fontSize) + 16 + 'px'
  })
  document.querySelectorAll('img').forEach(function (image) {
    image.style.width = image.style.height = parseFloat(getComputedStyle(image).height) + 60 + 'px'
  })
  var logo = document.getElementById('deh-logo')
  if (logo) Object.assign(logo.style, { minHeight: '100px', minWidth: '200px' })
  var content = document.getElementById('deh-content-cell') || document.documentElement
  window.ReactNativeWebView.postMessage(String(content.getBoundingClientRect().bottom + window.scrollY))
})(); true`

function mayLoad({ url }: { url: string }) {
  if (isWebAddress(url)) void LinkHelper(url)
  return url === 'about:blank'
}

/** A notice of the service, which comes as a whole page. It is as high as its content. */
export function NoticeView({ html }: { html: string }) {
  const width = Math.round(useWindowDimensions().width) - 32
  const [height, setHeight] = useState(0)
  // The system ends the page's process when memory is short, as while the user is in other apps, and leaves a blank box.
  const [losses, setLosses] = useState(0)
  const onGone = () => setLosses(losses + 1)
  return (
    <View style={{ height: height / SHRINK }}>
      <WebView
        // Limits the reloads, in case the page itself crashes its process.
        key={Math.min(losses, 3)}
        source={{ html: noticePage(html, `<meta name="viewport" content="width=${width * SHRINK}">`) }}
        // The web view would hand any origin that is not listed to the system, without asking `mayLoad`.
        originWhitelist={['*']}
        onShouldStartLoadWithRequest={mayLoad}
        allowsLinkPreview={false}
        // On iOS a drag would scroll the notice within its box instead of the screen.
        scrollEnabled={false}
        userAgent={`vellomi-app/${device.readableVersion}`}
        injectedJavaScript={measure}
        onMessage={({ nativeEvent }) => setHeight(readHeight(nativeEvent.data) ?? height)}
        onContentProcessDidTerminate={onGone}
        onRenderProcessGone={onGone}
      />
    </View>
  )
}
