import type { RefObject } from 'react'
import { RenderShareBottomSheet } from '@/components/sheets/RenderShareBottomSheet'
import { Sheet, type SheetHandle } from '@/components/sheets/Sheet'
import { translate } from '@/i18n/translate'

type ShareSheetProps = { ref: RefObject<SheetHandle | null>; record: { title?: string; uri?: string } }

/** Shares the web page of a release, a master or a listing. */
export function ShareSheet({ ref, record }: ShareSheetProps) {
  const uri = record.uri ?? ''
  return (
    <Sheet ref={ref} title={translate('ShareIcon')} hasOwnHeader>
      <RenderShareBottomSheet
        shareRef={ref}
        url={uri}
        title={record.title}
        message={`Check out this link! ${uri}`}
      />
    </Sheet>
  )
}
