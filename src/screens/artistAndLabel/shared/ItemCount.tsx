import { CommonCountHeader } from '@/components/lists/CommonCountHeader'

/** The line above a discography; nothing while the number is not known. */
export const ItemCount = ({ count }: { count: number | undefined }) =>
  count !== undefined && (
    <CommonCountHeader header={`${count} items`} wrapperStyle={{ paddingVertical: 12 }} />
  )
