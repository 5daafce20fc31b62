import { useRef } from 'react'
import { ScrollView, View } from 'react-native'
import { PillButton } from '@/components/buttons/PillButton'
import { FilterSheet } from '@/components/filters/keyed/FilterSheet'
import { ListControls } from '@/components/filters/ListControls'
import { PillBar } from '@/components/filters/PillBar'
import { SortItem } from '@/components/filters/SortItem'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { ChoiceList } from '@/components/sheets/ChoiceList'
import { ChoiceSheet } from '@/components/sheets/ChoiceSheet'
import type { SheetHandle } from '@/components/sheets/Sheet'
import { translate } from '@/i18n/translate'
import { sortOptions, typeChips, type Search } from './useSearch'

/** What narrows and orders the results: the type chips, and the filter and the sort with their sheets. */
export function SearchControls({ search }: { search: Search }) {
  const colors = useThemeColors()
  const filterSheet = useRef<SheetHandle>(null)
  const sortSheet = useRef<SheetHandle>(null)

  return (
    <View>
      <ListControls style={{ rowGap: 8, paddingVertical: 8 }}>
        <ScrollView horizontal showsHorizontalScrollIndicator={false} keyboardShouldPersistTaps="handled">
          <View role="menu" style={{ flexDirection: 'row', paddingHorizontal: 12 }}>
            {typeChips.map(({ label, value }) => {
              const selected = value === search.type
              return (
                <PillButton
                  key={value}
                  text={label}
                  accessibilityRole="menuitem"
                  accessibilityLabel={label}
                  accessibilityState={{ selected }}
                  onPress={() => search.chooseType(value)}
                  style={[{ minHeight: 36 }, selected && { backgroundColor: colors.textPrimary }]}
                  textStyle={selected && { color: colors.backgroundBackground1 }}
                />
              )
            })}
          </View>
        </ScrollView>
        <PillBar
          style={{ paddingHorizontal: 16 }}
          filter={{
            count: search.selectionKeys.size,
            onPress: () => filterSheet.current?.open(),
            onClear: search.handleClearAllFilters,
          }}
          sort={{ name: search.sortLabel, onPress: () => sortSheet.current?.open() }}
        />
      </ListControls>
      <FilterSheet
        // Ticks that were never applied do not pass to another search.
        key={`${search.type} ${search.text}`}
        ref={filterSheet}
        height="95%"
        filterOptions={search.facets}
        appliedSelectedItems={search.selectionKeys}
        onApply={search.applyFilter}
        onChipRemove={search.applyFilter}
        onClear={search.handleClearAllFilters}
      />
      <ChoiceSheet
        ref={sortSheet}
        height="80%"
        title={translate('Sort')}
        applied={search.sortLabel}
        onApply={search.updateSortBy}
      >
        {(chosen, choose) => (
          <ChoiceList label={translate('SortBy')}>
            {sortOptions.map(({ id, name }) => (
              <SortItem key={id} title={name} isActive={name === chosen} onPress={() => choose(name)} />
            ))}
          </ChoiceList>
        )}
      </ChoiceSheet>
    </View>
  )
}
