import { useRef, type ComponentProps, type RefObject } from 'react'
import { View } from 'react-native'
import { FilterButtons } from '@/components/filters/FilterButtons'
import { FilterComponent } from '@/components/filters/FilterComponent'
import { ResultsView } from '@/components/filters/ResultsView'
import { useRule } from '@/components/release/SectionBox'
import { Sheet, type SheetHandle } from '@/components/sheets/Sheet'
import { translate } from '@/i18n/translate'
import { noFacets, type DiscographyQuery } from './discographyQuery'
import type { Discography } from './useDiscography'

type DiscographyFilterSheetProps = ComponentProps<typeof ResultsView> & {
  ref: RefObject<SheetHandle | null>
  discography: Discography
}

/** The facets of a discography, and the choice of its view. */
export function DiscographyFilterSheet({ ref, discography, chosen, onChoose }: DiscographyFilterSheetProps) {
  const rule = useRule()
  const pending = useRef<Pick<DiscographyQuery, 'entries' | 'keys'>>(noFacets)
  const clear = () => {
    ref.current?.close()
    discography.clearFilterOptionHandler()
  }
  const apply = () => {
    ref.current?.close()
    discography.applyFilter(pending.current.entries, pending.current.keys)
  }

  return (
    <Sheet
      ref={ref}
      isFull
      height="94%"
      hasOwnScrolling
      title={translate('Filters')}
      footer={<FilterButtons onClear={clear} onApply={apply} />}
    >
      <FilterComponent
        artistDiscography
        isBottomSheet
        data={discography.groups}
        selectedItemsData={discography.query.keys}
        clearFilters={clear}
        onSelectionChange={(entries, keys) => {
          pending.current = { entries, keys }
        }}
        resultView={
          <>
            <ResultsView
              chosen={chosen}
              onChoose={(view) => {
                ref.current?.close()
                onChoose(view)
              }}
            />
            <View style={rule} />
          </>
        }
      />
    </Sheet>
  )
}
