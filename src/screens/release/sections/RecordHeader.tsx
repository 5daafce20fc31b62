import { useRef } from 'react'
import { useCartIcon } from '@/components/headers/CartButton'
import { CommonHeader } from '@/components/headers/CommonHeader'
import { useDelayedCall } from '@/components/hooks/useDelayedCall'
import { ShareSheet } from '@/components/sheets/ShareSheet'
import type { SheetHandle } from '@/components/sheets/Sheet'
import { translate } from '@/i18n/translate'
import { ShareIcon } from '@/icons'

type RecordHeaderProps = { title?: string; record: { title: string; uri?: string } | null | undefined }

/** The bar above a release or a master: back, the cart, and sharing the record's web page once it has loaded. */
export function RecordHeader({ title, record }: RecordHeaderProps) {
  const sheet = useRef<SheetHandle>(null)
  const { call: openShareSheet } = useDelayedCall(() => sheet.current?.open(), 150)
  return (
    <>
      <CommonHeader
        titleText={title}
        {...useCartIcon()}
        SecondIconLogo={ShareIcon}
        secondIconLabel={translate('ShareIcon')}
        secondIconClick={record ? () => openShareSheet() : undefined}
      />
      {record && <ShareSheet ref={sheet} record={record} />}
    </>
  )
}
