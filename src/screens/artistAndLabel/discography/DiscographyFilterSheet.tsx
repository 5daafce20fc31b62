import type { ComponentProps, RefObject } from 'react'
import { View } from 'react-native'
import { FacetSheet } from '@/components/filters/FacetSheet'
import { ResultsView } from '@/components/filters/ResultsView'
import { useTopBorder } from '@/components/release/SectionBox'
import type { SheetHandle } from '@/components/sheets/Sheet'
import type { Discography } from './useDiscography'

type DiscographyFilterSheetProps = ComponentProps<typeof ResultsView> & {
  ref: RefObject<SheetHandle | null>
  discography: Discography
}

/** The facets of a discography, and the choice of its view. */
export function DiscographyFilterSheet({ ref, discography, chosen, onChoose }: DiscographyFilterSheetProps) {
  const topBorder = useTopBorder()
  return (
    <FacetSheet
      ref={ref}
      height="94%"
      artistDiscography
      showFooter
      facets={discography.groups}
      selectedItemsData={discography.query.keys}
      onApply={discography.applyFilter}
      onClear={() => {
        ref.current?.close()
        discography.clearFilterOptionHandler()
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
          <View style={topBorder} />
        </>
      }
    />
  )
}
