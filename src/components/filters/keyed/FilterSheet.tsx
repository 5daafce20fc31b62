import { useRef, useState, type ReactNode, type RefObject } from 'react'
import type { Selection } from '../facetSelection'
import { FilterButtons, ShowLessButton } from '../FilterButtons'
import { Sheet, type SheetHandle } from '@/components/sheets/Sheet'
import { translate } from '@/i18n/translate'
import { FilterComponent, type FilterHandle } from './FilterComponent'
import { followSelection } from './followSelection'
import type { FilterOption } from '@/components/collection/produceFilterOption'

type FilterSheetProps = {
  ref: RefObject<SheetHandle | null>
  /** The part of the screen that it fills. */
  height?: `${number}%`
  filterOptions: readonly FilterOption[]
  appliedSelectedItems: Selection
  resultView?: ReactNode
  allowSingleSelectionPerCategory?: boolean
  onApply: (ticked: Selection) => void
  /** Called after a chip was removed, with the removed key or with the remaining ticks. */
  onRemove?: (key: string) => void
  onChipRemove?: (ticked: Selection) => void
  onClear: () => void
  /** For a list whose "Clear all" also clears its search, and so does something even if nothing is ticked. */
  clearsWithoutTicks?: boolean
}

/** The ticks of a sheet that was closed without "Apply", and what was applied then. */
type Unapplied = { ticked: Selection; applied: Selection }

/** Chooses what a list shows, and how. Filters take effect once they are applied; until then their ticks are kept. */
export function FilterSheet({
  ref,
  height,
  filterOptions,
  appliedSelectedItems,
  resultView,
  allowSingleSelectionPerCategory,
  onApply,
  onRemove,
  onChipRemove,
  onClear,
  clearsWithoutTicks,
}: FilterSheetProps) {
  const panel = useRef<FilterHandle>(null)
  const closedWith = useRef<Unapplied>(null)
  const isApplied = useRef(false)
  const [openedWith, setOpenedWith] = useState<Unapplied | null>(null)
  // The sheet may be opened again before the list has applied the filters.
  const initialSelections = openedWith
    ? followSelection(openedWith.ticked, appliedSelectedItems, openedWith.applied)
    : appliedSelectedItems
  const [isExpanded, setExpanded] = useState(false)
  const [hasScrolled, setScrolled] = useState(false)

  const opened = () => {
    isApplied.current = false
    setOpenedWith(closedWith.current)
  }

  const holdPanel = (handle: FilterHandle) => {
    panel.current = handle
    // Runs whenever the sheet closes.
    return () => {
      panel.current = null
      closedWith.current = isApplied.current
        ? null
        : { ticked: handle.getSelections().pendingItems, applied: appliedSelectedItems }
    }
  }

  const clear = () => {
    const isClear = !appliedSelectedItems.size && !panel.current?.getSelections().pendingFilters.length
    if (isClear && !clearsWithoutTicks) return
    panel.current?.resetSelections(new Set())
    onClear()
  }

  const apply = () => {
    if (panel.current) onApply(panel.current.getSelections().pendingItems)
    isApplied.current = true
    ref.current?.close()
  }

  const footer = (
    <>
      {isExpanded && hasScrolled && <ShowLessButton onPress={() => panel.current?.collapseAllSections()} />}
      <FilterButtons onClear={clear} onApply={apply} />
    </>
  )

  return (
    <Sheet
      ref={ref}
      height={height}
      title={translate('Filters')}
      isFull
      hasOwnHeader
      hasOwnScrolling
      footer={footer}
      onOpen={opened}
    >
      <FilterComponent
        ref={holdPanel}
        data={filterOptions}
        initialSelections={initialSelections}
        resultView={resultView}
        allowSingleSelectionPerCategory={allowSingleSelectionPerCategory}
        onClose={() => ref.current?.close()}
        onRemove={onRemove}
        onChipRemove={onChipRemove}
        onExpansionChange={setExpanded}
        onScrollChange={setScrolled}
      />
    </Sheet>
  )
}
