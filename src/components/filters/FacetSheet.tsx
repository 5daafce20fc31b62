import { useRef, type ComponentProps, type RefObject } from 'react'
import { Loader } from '@/components/loading/Loader'
import { Sheet, type SheetHandle } from '@/components/sheets/Sheet'
import { translate } from '@/i18n/translate'
import type { Selection } from './facetSelection'
import { FilterButtons } from './FilterButtons'
import { FilterComponent, type FacetSection, type SelectionEntry } from './FilterComponent'

type FacetSheetProps = Pick<
  ComponentProps<typeof FilterComponent>,
  'resultView' | 'artistDiscography' | 'showFooter'
> & {
  ref: RefObject<SheetHandle | null>
  /** The part of the screen that it fills. */
  height?: `${number}%`
  facets: readonly FacetSection[]
  /** What is applied. Each new set replaces the ticks. */
  selectedItemsData: Selection
  isLoading?: boolean
  onApply: (entries: SelectionEntry[], keys: Selection) => void
  /** The sheet stays open. */
  onClear: () => void
}

/** The filter sheet of the wantlist, of its copies for sale and of a discography. Ticks count once they are applied. */
export function FacetSheet({
  ref,
  height,
  facets,
  selectedItemsData,
  isLoading = false,
  onApply,
  onClear,
  showFooter = false,
  ...panel
}: FacetSheetProps) {
  const pending = useRef<{ entries: SelectionEntry[]; keys: Selection }>(null)

  const apply = () => {
    ref.current?.close()
    // Behind the loader there is nothing to tick.
    if (pending.current && !isLoading) onApply(pending.current.entries, pending.current.keys)
  }

  return (
    <Sheet
      ref={ref}
      title={translate('Filters')}
      isFull
      height={height}
      hasOwnScrolling
      footer={<FilterButtons onClear={onClear} onApply={apply} />}
    >
      {isLoading ? (
        <Loader />
      ) : (
        <FilterComponent
          {...panel}
          isBottomSheet
          showFooter={showFooter}
          data={facets}
          selectedItemsData={selectedItemsData}
          clearFilters={onClear}
          onSelectionChange={(entries, keys) => (pending.current = { entries, keys })}
        />
      )}
    </Sheet>
  )
}
