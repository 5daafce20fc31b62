import type { ReactNode } from 'react'
import { View, type StyleProp, type ViewStyle } from 'react-native'
import { PillButton } from '@/components/buttons/PillButton'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { translate } from '@/i18n/translate'
import { ArrowRightNewIcon, ArrowUpDownIcon, CloseIcon, TuneIcon } from '@/icons'

type Pill = {
  onPress: () => void
  /** Replaces the usual spoken label. */
  label?: string
  testID?: string
}

type FilterPillProps = Pill & {
  /** How many filters are applied. */
  count?: number
  /** Replaces "Filters" and its count. */
  text?: string
  /** If given, the count is shown in a pill of its own, which removes the filters. */
  onClear?: () => void
}

type SortPillProps = Pill & {
  name: string
  /** "asc" or "desc", in either case. Without it the arrow points both ways. */
  order?: string
}

type PillBarProps = {
  filter?: FilterPillProps
  sort?: SortPillProps
  /** Further controls after the filter pill, and after the sort pill. */
  children?: ReactNode
  end?: ReactNode
  style?: StyleProp<ViewStyle>
}

/** The row above a list: filters at its start, the sort at its end. It wraps where it does not fit. */
export function PillBar({ filter, sort, children, end, style }: PillBarProps) {
  return (
    <View style={[row, style]}>
      {filter && <FilterPills {...filter} />}
      {children}
      <View style={[row, { flexGrow: 1, maxWidth: '100%', justifyContent: 'flex-end' }]}>
        {sort && <SortPill {...sort} />}
        {end}
      </View>
    </View>
  )
}

function FilterPills({ count = 0, onClear, label = translate('Filters'), ...props }: FilterPillProps) {
  const colors = useThemeColors()
  const text = count > 0 && !onClear ? `${translate('Filters')} (${count})` : translate('Filters')
  return (
    <>
      <PillButton text={text} {...props} accessibilityLabel={label} style={pill}>
        <TuneIcon color={colors.textPrimary} />
      </PillButton>
      {count > 0 && onClear && (
        <PillButton
          close
          text={`${count} ${translate('applied')}`}
          accessibilityLabel={`${count} ${translate('FiltersApplyCountButton')}`}
          onPress={onClear}
          style={pill}
        >
          <CloseIcon width={12} height={12} color={colors.white} />
        </PillButton>
      )}
    </>
  )
}

function SortPill({ name, order, label, ...props }: SortPillProps) {
  const color = useThemeColors().textPrimary
  const isAscending = order?.toUpperCase() === 'ASC'
  const direction = order ? ` ${translate(isAscending ? 'ascending' : 'descending')}` : ''
  return (
    <PillButton
      {...props}
      text={name}
      accessibilityLabel={label ?? `${translate('SortBy')} ${name}${direction}`}
      style={pill}
    >
      {order ? (
        <View style={{ transform: [{ rotate: isAscending ? '-90deg' : '90deg' }] }}>
          <ArrowRightNewIcon width={16} height={16} color={color} />
        </View>
      ) : (
        <ArrowUpDownIcon width={16} height={16} color={color} />
      )}
    </PillButton>
  )
}

const row = { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 } as const
const pill = { minHeight: 36, marginHorizontal: 0, alignSelf: 'center' } as const
