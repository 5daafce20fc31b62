import { CommonCountHeader } from '@/components/lists/CommonCountHeader'
import { counted } from '@/utils/counted'

/** The line above a discography; nothing while the number is not known. */
export const ItemCount = ({ count }: { count: number | undefined }) =>
  count !== undefined && (
    <CommonCountHeader header={counted(count, 'item')} wrapperStyle={{ paddingVertical: 12 }} />
  )
