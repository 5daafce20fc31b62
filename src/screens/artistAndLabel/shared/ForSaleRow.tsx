import type { ComponentProps } from 'react'
import { ListingCard } from '@/components/marketplace/ListingCard'

/** One of the newest copies for sale of an artist or a label. */
export function ForSaleRow(props: ComponentProps<typeof ListingCard>) {
  const { title, m_format_html, label_sort, catno, shipping_price } = props.item
  return (
    <ListingCard
      release={{
        title,
        format: m_format_html?.join(', '),
        showsFormatLabel: false,
        country: undefined,
        label: label_sort,
        catalog_number: catno,
      }}
      price={{ shipping: { formatted: shipping_price?.formatted } }}
      {...props}
    />
  )
}
