import { useEffect, useState } from 'react'
import { LinkHelper } from '@/components/routing/LinkHelper'
import { translate } from '@/i18n/translate'
import { noticePage, readHeight } from './noticePage'

// The frame may open no windows, so a click that is not caught below leads nowhere.
const HEAD =
  '<base target="_blank"><style>html, body { height: auto !important } ' +
  'body { margin: 12px; overflow-wrap: anywhere } img { max-width: 100% }</style>'

/** A notice of the service, which comes as a whole page. No script runs in its frame: it is measured from outside. */
export function NoticeView({ html }: { html: string }) {
  const [page, setPage] = useState<Document | null>(null)
  const [height, setHeight] = useState(0)

  useEffect(() => {
    if (!page) return
    const root = page.documentElement
    const measuring = new ResizeObserver(() => {
      fitWidth(page)
      setHeight(readHeight(String(contentHeight(page))) ?? 0)
    })
    measuring.observe(root)

    const listening = new AbortController()
    for (const link of page.links) {
      const follow = (click: Event) => {
        click.preventDefault()
        void LinkHelper(link.href)
      }
      link.addEventListener('click', follow, { signal: listening.signal })
    }
    return () => {
      measuring.disconnect()
      listening.abort()
    }
  }, [page])

  return (
    <div style={{ height }}>
      <iframe
        title={translate('Message')}
        sandbox="allow-same-origin"
        referrerPolicy="no-referrer"
        srcDoc={noticePage(html, HEAD)}
        onLoad={({ currentTarget }) => setPage(currentTarget.contentDocument)}
        // Notices are written for white paper.
        style={{
          width: '100%',
          height: '100%',
          border: 0,
          borderRadius: 8,
          backgroundColor: 'white',
          colorScheme: 'light',
        }}
      />
    </div>
  )
}

/** Notices are laid out for wide windows. Only what is wider than the frame is narrowed, from the outside in. */
function fitWidth(page: Document) {
  for (const element of page.body.querySelectorAll<HTMLElement>('*')) {
    if (element.offsetWidth <= page.documentElement.clientWidth) continue
    element.style.setProperty('width', '100%', 'important')
    element.style.setProperty('min-width', '0', 'important')
  }
}

/** Measured in a frame without height, since what is as high as the frame would let it grow for ever. */
function contentHeight(page: Document) {
  const frame = page.defaultView?.frameElement
  if (!(frame instanceof HTMLElement)) return 0
  frame.style.height = '0'
  const height = page.documentElement.scrollHeight
  frame.style.height = '100%'
  return height
}
