import { useRef, type RefObject } from 'react'
import type { Selection } from '@/components/filters/facetSelection'
import { FilterButtons } from '@/components/filters/FilterButtons'
import { FilterComponent, type FacetSection, type SelectionEntry } from '@/components/filters/FilterComponent'
import { Loader } from '@/components/loading/Loader'
import { Sheet, type SheetHandle } from '@/components/sheets/Sheet'
import { translate } from '@/i18n/translate'

type FacetSheetProps = {
  ref: RefObject<SheetHandle | null>
  facets: readonly FacetSection[]
  /** What is applied. Each new set replaces the ticks. */
  selectedItemsData: Selection
  isLoading: boolean
  onApply: (entries: SelectionEntry[], keys: Selection) => void
  /** The sheet stays open. */
  onClear: () => void
}

/** The filter sheet of the wantlist and of its copies for sale. Ticks count once they are applied. */
export function FacetSheet({ ref, facets, selectedItemsData, isLoading, onApply, onClear }: FacetSheetProps) {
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
      hasOwnScrolling
      footer={<FilterButtons onClear={onClear} onApply={apply} />}
    >
      {isLoading ? (
        <Loader />
      ) : (
        <FilterComponent
          isBottomSheet
          showFooter={false}
          data={facets}
          selectedItemsData={selectedItemsData}
          clearFilters={onClear}
          onSelectionChange={(entries, keys) => (pending.current = { entries, keys })}
        />
      )}
    </Sheet>
  )
}
