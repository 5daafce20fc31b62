import { BottomSheetScrollView } from '@gorhom/bottom-sheet'
import { useEffect, useEffectEvent, useImperativeHandle, useState, type ReactNode, type Ref } from 'react'
import { useWindowDimensions, View } from 'react-native'
import { FilterSection } from '../FilterSection'
import { facetLabel, toggleKey, type Selection } from '../facetSelection'
import { FilterChips, useSteadyList } from '../FilterChips'
import { FilterItem } from '../FilterItem'
import { Divider } from '@/components/primitives/Divider'
import { Loader } from '@/components/loading/Loader'
import { SheetHeader } from '@/components/sheets/SheetHeader'
import { SortItem } from '../SortItem'
import { translate } from '@/i18n/translate'
import { buildFilterKey, buildFilterKeyPrefix, parseFilterKey, type ParsedFilterKey } from './filterKeys'
import { followSelection } from './followSelection'
import type { FilterOption, FilterOptionValue } from '@/components/collection/produceFilterOption'

export type SelectedFilter = ParsedFilterKey & { key: string }

export type FilterHandle = {
  /** What is ticked, applied or not. */
  getSelections: () => {
    pendingItems: Selection
    pendingFilters: { title: string; value: string }[]
    selectedFilters: SelectedFilter[]
  }
  resetSelections: (keys: Selection) => void
  /** Long sections show their first values again. */
  collapseAllSections: () => void
  /** Does nothing: the sections come as `data`. */
  setFilterOptions: () => void
}

type FilterComponentProps = {
  ref?: Ref<FilterHandle>
  data: readonly FilterOption[]
  /** The keys that the caller has applied. */
  initialSelections: Selection
  /** An artist to tick from the start. */
  artistName?: string
  /** Drawn above the sections. */
  resultView?: ReactNode
  /** One value at most in each section. */
  allowSingleSelectionPerCategory?: boolean
  onClose: () => void
  /** Called with true while a section shows all its values. */
  onExpansionChange: (isExpanded: boolean) => void
  /** Called with true while the sections are scrolled by more than half the window. */
  onScrollChange: (hasScrolled: boolean) => void
  /** Called after a chip was removed, with the remaining ticks or with the removed key. */
  onChipRemove?: (keys: Selection) => void
  onRemove?: (key: string) => void
}

/**
 * The filter sheet's content for the collection, the search, the versions of a master release and the marketplace.
 * The caller reads the ticks through the handle when it applies them.
 */
export function FilterComponent({
  ref,
  data,
  initialSelections,
  artistName,
  resultView,
  allowSingleSelectionPerCategory = false,
  onClose,
  onExpansionChange,
  onScrollChange,
  onChipRemove,
  onRemove,
}: FilterComponentProps) {
  const [ticked, setTicked] = useTicks(initialSelections, artistName)
  // The section that the user has opened; no title after a second tap on it. It stays open when new values arrive, as
  // after a download.
  const [openSection, setOpenSection] = useState<{ title?: string }>()
  const [expanded, setExpanded] = useState<Selection>(new Set())
  const [hasScrolled, setScrolled] = useState(false)
  const { height } = useWindowDimensions()

  const chips = [...ticked].flatMap((key) => {
    const parsed = parseFilterKey(key)
    return parsed ? [{ ...parsed, key }] : []
  })

  const { listRef, minHeight, onLayout, onScroll } = useSteadyList(chips.length > 0)

  useImperativeHandle(ref, () => ({
    getSelections: () => ({
      pendingItems: ticked,
      pendingFilters: chips.map(({ title, backendValue }) => ({ title, value: backendValue })),
      selectedFilters: chips,
    }),
    resetSelections: setTicked,
    collapseAllSections: () => setExpanded(new Set()),
    setFilterOptions: () => {},
  }))

  useReport(onExpansionChange, expanded.size > 0)
  useReport(onScrollChange, hasScrolled)

  const toggle = (section: FilterOption, key: string) => {
    const isSingle = allowSingleSelectionPerCategory || !section.allows_multiple_values
    const prefix = buildFilterKeyPrefix(section.title)
    setTicked(toggleKey(ticked, key, isSingle ? (other) => other.startsWith(prefix) : undefined))
  }

  const removeChip = (key: string) => {
    const left = toggleKey(ticked, key)
    setTicked(left)
    onChipRemove?.(left)
    onRemove?.(key)
  }

  const isLoading = data[0]?.values.length === 0 && initialSelections.size === 0

  return (
    <View style={{ flex: 1 }}>
      <SheetHeader title={translate('Filters')} onClose={onClose} />
      <FilterChips
        chips={chips.map(({ key, displayValue }) => ({ key, text: displayValue }))}
        onRemove={removeChip}
      />
      {isLoading ? (
        <Loader />
      ) : (
        <>
          {resultView && (
            <>
              {resultView}
              <Divider />
            </>
          )}
          <BottomSheetScrollView
            ref={listRef}
            style={{ flex: 1 }}
            contentContainerStyle={{ minHeight, paddingBottom: ROOM_FOR_FOOTER }}
            onLayout={onLayout}
            onScroll={(event) => {
              onScroll(event)
              setScrolled(event.nativeEvent.contentOffset.y > height / 2)
            }}
          >
            {data.map((section) => {
              const isOpen = openSection ? openSection.title === section.title : !!section.open
              return (
                <FilterSection
                  key={section.title}
                  title={section.title}
                  // The values of a closed section need not be counted.
                  values={isOpen ? section.values : []}
                  isOpen={isOpen}
                  onToggle={() => setOpenSection({ title: isOpen ? undefined : section.title })}
                  isExpanded={expanded.has(section.title)}
                  onToggleExpanded={() => setExpanded(toggleKey(expanded, section.title))}
                  keyOf={(value) => keyOf(section, value)}
                  renderValue={(value) => {
                    const key = keyOf(section, value)
                    const row = { title: facetLabel(value.title), count: value.count }
                    return allowSingleSelectionPerCategory ? (
                      <SortItem {...row} isActive={ticked.has(key)} onPress={() => toggle(section, key)} />
                    ) : (
                      <FilterItem
                        {...row}
                        isSelected={ticked.has(key)}
                        toggleItem={() => toggle(section, key)}
                      />
                    )
                  }}
                />
              )
            })}
          </BottomSheetScrollView>
        </>
      )}
    </View>
  )
}

/** The last section scrolls clear of the caller's buttons. */
const ROOM_FOR_FOOTER = 160

const keyOf = ({ title }: FilterOption, value: FilterOptionValue) =>
  buildFilterKey(title, value.title, value.value ?? value.title)

/** The ticked keys. They follow the selection that the caller has applied, and a newly given artist. */
function useTicks(applied: Selection, artistName = '') {
  const [held, setHeld] = useState({
    applied: new Set() as Selection,
    artistName: '',
    ticked: new Set() as Selection,
  })
  const isNewArtist = artistName !== held.artistName
  const isNewSelection =
    applied.size !== held.applied.size || [...applied].some((key) => !held.applied.has(key))

  if (isNewArtist || isNewSelection) {
    const wanted = new Set(applied)
    if (isNewArtist && artistName) wanted.add(buildFilterKey('Artist', artistName, artistName))
    setHeld({ applied, artistName, ticked: followSelection(held.ticked, wanted, held.applied) })
  }
  return [held.ticked, (ticked: Selection) => setHeld((now) => ({ ...now, ticked }))] as const
}

function useReport(report: (value: boolean) => void, value: boolean) {
  const tell = useEffectEvent(report)
  useEffect(() => void tell(value), [value])
}
