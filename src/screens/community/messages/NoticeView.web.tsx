import { useEffect, useState } from 'react'
import { LinkHelper } from '@/components/routing/LinkHelper'
import { translate } from '@/i18n/translate'
import { noticePage, readHeight } from './noticePage'

// The frame may open no windows, so a click that is not caught below leads nowhere.
const HEAD =
  '<base target="_blank"><style>body { margin: 12px; overflow-wrap: anywhere } img { max-width: 100% }</style>'

/** A notice of the service, which comes as a whole page. No script runs in its frame: it is measured from outside. */
export function NoticeView({ html }: { html: string }) {
  const [page, setPage] = useState<Document | null>(null)
  const [height, setHeight] = useState(0)

  useEffect(() => {
    if (!page) return
    const root = page.documentElement
    const measuring = new ResizeObserver(() => setHeight(readHeight(String(root.scrollHeight)) ?? 0))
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
    <iframe
      title={translate('Message')}
      sandbox="allow-same-origin"
      referrerPolicy="no-referrer"
      srcDoc={noticePage(html, HEAD)}
      onLoad={({ currentTarget }) => setPage(currentTarget.contentDocument)}
      // Notices are written for white paper.
      style={{
        width: '100%',
        height,
        border: 0,
        borderRadius: 8,
        backgroundColor: 'white',
        colorScheme: 'light',
      }}
    />
  )
}
