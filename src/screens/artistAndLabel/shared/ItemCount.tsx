import { CommonCountHeader } from '@/components/lists/CommonCountHeader'
import { formatCount } from '@/utils/formatCount'

/** The line above a discography; nothing while the number is not known. */
export const ItemCount = ({ count }: { count: number | undefined }) =>
  count !== undefined && (
    <CommonCountHeader header={`${formatCount(count)} items`} wrapperStyle={{ paddingVertical: 12 }} />
  )
