import { BottomSheetScrollView } from '@gorhom/bottom-sheet'
import { useEffect, useEffectEvent, useState, type ReactNode } from 'react'
import { View } from 'react-native'
import Animated, {
  useAnimatedScrollHandler,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated'
import { FilterSection } from './FilterSection'
import { facetLabel, toggleKey, type Selection } from './facetSelection'
import { FilterButtons, ShowLessButton } from './FilterButtons'
import { FilterChips, useSteadyList } from './FilterChips'
import { FilterItem } from './FilterItem'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { Divider } from '@/components/primitives/Divider'
import { capitalised, titleCase } from '@/utils/textFunctions'

export type FacetValue = { title: string; count?: number; value?: string | number }

export type FacetSection = {
  title: string
  id?: string | number
  values: readonly FacetValue[]
  /** Only false means a single choice. */
  allows_multiple_values?: boolean
  /** Without it only the first group is open. */
  open?: boolean
}

/** One chosen value, with the ids that the caller gave it. */
export type SelectionEntry = {
  title: string
  value: string
  groupId?: string | number
  valueId?: string | number
}

type FilterComponentProps = {
  data?: readonly FacetSection[]
  /** Each new list or set replaces the ticks, even an equal one, so keep it in state or memoize it. */
  selectedItemsData?: Iterable<string>
  clearFilters: () => void
  applyFilter?: (entries: SelectionEntry[], keys: Selection, sameEntries: SelectionEntry[]) => void
  onSelectionChange?: (entries: SelectionEntry[], keys: Selection) => void
  /** Drawn above the groups. */
  resultView?: ReactNode
  /** The name of an artist to choose from the start. */
  initialFilter?: string
  /** Chips name the group as well as the value. */
  artistDiscography?: boolean
  /** Scrolls together with the sheet around it, which has the buttons to clear and apply. */
  isBottomSheet?: boolean
  showFooter?: boolean
}

const FOOTER_ROOM = 80

const keyOf = (group: string, label: string) => `${group}-${label}`

/** "primary_artists" reads "Primary Artists". */
const heading = (title: string) => titleCase(title.replaceAll('_', ' '))

/** The filter panel of the wantlist, of the items that match it, and of a discography. */
export function FilterComponent({
  data,
  selectedItemsData,
  clearFilters,
  applyFilter,
  onSelectionChange,
  resultView,
  initialFilter,
  artistDiscography = false,
  isBottomSheet = false,
  showFooter = true,
}: FilterComponentProps) {
  const colors = useThemeColors()
  const { groups, openGroup, setOpenGroup, keys, setKeys } = useFacets(data, selectedItemsData, initialFilter)
  const [expanded, setExpanded] = useState<Selection>(new Set())
  const footer = useShowLessBar(expanded.size > 0)

  // Only groups with a tick are looked through, since a long wantlist names thousands of artists.
  const tickedGroups = groups.filter(({ title }) => [...keys].some((key) => key.startsWith(keyOf(title, ''))))
  const entries = tickedGroups.flatMap((group) =>
    group.values
      .map((value) => ({ label: facetLabel(value.title), valueId: value.value }))
      .filter(({ label }) => keys.has(keyOf(group.title, label)))
      .map(({ label, valueId }) => ({ title: group.title, value: label, groupId: group.id, valueId })),
  )

  // The caller may pass new objects on each render; only a change of their content may trigger the next report.
  const report = useEffectEvent(() => onSelectionChange?.(entries, keys))
  const reported = JSON.stringify([entries, [...keys]])
  useEffect(() => void report(), [reported])

  const toggle = (group: FacetSection, label: string) => {
    const isOfGroup = (key: string) =>
      group.values.some(({ title }) => keyOf(group.title, facetLabel(title)) === key)
    const isSingle = group.allows_multiple_values === false
    setKeys(toggleKey(keys, keyOf(group.title, label), isSingle ? isOfGroup : undefined))
  }

  const clear = () => {
    clearFilters()
    setKeys(new Set())
  }

  const removeChip = (key: string) => (entries.length === 1 ? clear() : setKeys(toggleKey(keys, key)))

  const { listRef, minHeight, onLayout, onScroll } = useSteadyList(entries.length > 0)
  const hasButtons = showFooter && !isBottomSheet
  const List = isBottomSheet ? BottomSheetScrollView : Animated.ScrollView

  return (
    <View style={{ flex: 1 }}>
      <Divider />
      <FilterChips
        chips={entries.map(({ title, value }) => ({
          key: keyOf(title, value),
          text: artistDiscography ? `${capitalised(title)}: ${value}` : value,
        }))}
        onRemove={removeChip}
      />
      {resultView}
      <List
        style={{ flex: 1, marginBottom: hasButtons ? FOOTER_ROOM : 0 }}
        contentContainerStyle={{ minHeight, paddingBottom: FOOTER_ROOM }}
        {...(isBottomSheet
          ? { ref: listRef, onScroll }
          : { onScroll: footer.onScroll, scrollEventThrottle: 16 })}
        onLayout={(event) => {
          onLayout(event)
          footer.listHeight.set(event.nativeEvent.layout.height)
        }}
      >
        {groups.map((group) => (
          <FilterSection
            key={group.title}
            title={heading(group.title)}
            values={group.values}
            isOpen={openGroup.has(group.title)}
            onToggle={() => {
              setOpenGroup(openGroup.has(group.title) ? new Set() : new Set([group.title]))
              setExpanded(new Set())
            }}
            isExpanded={expanded.has(group.title)}
            onToggleExpanded={() => setExpanded(toggleKey(expanded, group.title))}
            onLessButtonPlaced={footer.placeLessButton}
            keyOf={({ title }) => title}
            renderValue={({ title, count }) => {
              const label = facetLabel(title)
              return (
                <FilterItem
                  title={label}
                  count={count}
                  isSelected={keys.has(keyOf(group.title, label))}
                  toggleItem={() => toggle(group, label)}
                />
              )
            }}
          />
        ))}
      </List>
      {showFooter && (
        <View
          onLayout={({ nativeEvent }) => footer.height.set(nativeEvent.layout.height)}
          style={{
            position: 'absolute',
            left: 0,
            right: 0,
            bottom: 0,
            backgroundColor: colors.backgroundDefault,
          }}
        >
          <Animated.View style={[{ overflow: 'hidden' }, footer.barStyle]}>
            {expanded.size > 0 && <ShowLessButton onPress={() => setExpanded(new Set())} />}
          </Animated.View>
          <Divider />
          {hasButtons && (
            <View style={{ padding: 12 }}>
              <FilterButtons onClear={clear} onApply={() => applyFilter?.(entries, keys, entries)} />
            </View>
          )}
        </View>
      )}
    </View>
  )
}

/**
 * The panel's groups and selection. New data or a new selection from the caller replaces the panel's own, and closes the
 * group that the user has opened. As long as the caller passes none, the panel keeps its own.
 */
function useFacets(data?: readonly FacetSection[], selectedItemsData?: Iterable<string>, artist?: string) {
  const [held, setHeld] = useState({
    data: [] as readonly FacetSection[],
    given: undefined as Iterable<string> | undefined,
    artist: undefined as string | undefined,
    openGroup: new Set() as Selection,
    keys: new Set() as Selection,
  })

  // The caller may rebuild the groups on each render, so compare them by content.
  const groups = data && !isSame(data, held.data) ? data : held.data
  const given = selectedItemsData ?? held.given
  const selected = [...(given ?? [])]
  const isNewSelection = given !== held.given && !isSame(selected, [...held.keys])
  const isNewArtist = artist !== held.artist && groups.length > 0

  if (groups !== held.data || given !== held.given || isNewArtist) {
    const keys = isNewSelection ? new Set(selected) : held.keys
    setHeld({
      data: groups,
      given,
      artist: isNewArtist ? artist : held.artist,
      openGroup: groups !== held.data || isNewSelection ? openAtFirst(groups) : held.openGroup,
      // Only once, since the user may untick it.
      keys: isNewArtist && artist ? new Set(keys).add(artistKey(groups, artist)) : keys,
    })
  }

  return {
    groups: held.data,
    openGroup: held.openGroup,
    setOpenGroup: (openGroup: Selection) => setHeld((now) => ({ ...now, openGroup })),
    keys: held.keys,
    setKeys: (keys: Selection) => setHeld((now) => ({ ...now, keys })),
  }
}

const isSame = (one: unknown, other: unknown) =>
  one === other || JSON.stringify(one) === JSON.stringify(other)

const openAtFirst = (groups: readonly FacetSection[]): Selection =>
  new Set(groups.filter(({ open }, index) => open ?? index === 0).map(({ title }) => title))

function artistKey(groups: readonly FacetSection[], artist: string) {
  const listed = groups
    .find(({ title }) => title === 'Artist')
    ?.values.find(({ title }) => title.toLowerCase() === artist.toLowerCase())
  return keyOf('Artist', listed?.title ?? artist)
}

/** Shows the bar that collapses long groups once their own button is far below the visible part. */
function useShowLessBar(isExpanded: boolean) {
  const offset = useSharedValue(0)
  const lessButtonY = useSharedValue(0)
  const listHeight = useSharedValue(0)
  const height = useSharedValue(0)

  const barStyle = useAnimatedStyle(() => {
    if (!isExpanded || lessButtonY.get() === 0) return { height: 0, opacity: 0 }
    const isWanted = lessButtonY.get() - offset.get() - 220 > listHeight.get() - height.get()
    return {
      height: withTiming(isWanted ? 60 : 0, { duration: 250 }),
      opacity: withTiming(isWanted ? 1 : 0, { duration: 250 }),
    }
  })

  return {
    listHeight,
    height,
    barStyle,
    onScroll: useAnimatedScrollHandler((event) => {
      offset.set(event.contentOffset.y)
    }),
    placeLessButton: (pageY: number) => lessButtonY.set(pageY + offset.get()),
  }
}
