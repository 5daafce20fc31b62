import { useState, type ReactNode, type RefObject } from 'react'
import { Pressable, View } from 'react-native'
import { SortItem } from '@/components/filters/SortItem'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { toggleProps } from '@/components/primitives/accessibilityProps'
import { Divider } from '@/components/primitives/Divider'
import { Text } from '@/components/primitives/Text'
import { ChoiceList } from '@/components/sheets/ChoiceList'
import { ChoiceSheet } from '@/components/sheets/ChoiceSheet'
import type { SheetHandle } from '@/components/sheets/Sheet'
import { statusFilterValues } from '@/constants/orderStatus'
import { translate } from '@/i18n/translate'
import { AngleRightIcon } from '@/icons'
import { TextButton } from '../parts'
import type { SalesFilter } from './useSalesList'

type SalesFilterSheetProps = {
  ref: RefObject<SheetHandle | null>
  applied: SalesFilter
  onApply: (filter: SalesFilter) => void
  /** The sections fold, and only the first statuses show until more are asked for. */
  folds?: boolean
  closeTestID?: string
}

const FIRST_STATUSES = 5

/** Narrows the purchases or the orders by their progress, and to the active or the archived ones. */
export function SalesFilterSheet({ folds = false, ...sheet }: SalesFilterSheetProps) {
  const [open, setOpen] = useState({ progress: true, archive: !folds, all: !folds })
  const toggle = (part: keyof typeof open) =>
    folds ? () => setOpen((now) => ({ ...now, [part]: !now[part] })) : undefined

  return (
    <ChoiceSheet {...sheet} title={translate('Filters')}>
      {(chosen, choose) => (
        <>
          <Section title={translate('OrderProgress')} isOpen={open.progress} onToggle={toggle('progress')}>
            {statusFilterValues.slice(0, open.all ? undefined : FIRST_STATUSES).map((status) => (
              <SortItem
                key={status}
                title={status}
                isActive={status === chosen.status}
                onPress={() => choose({ ...chosen, status })}
              />
            ))}
          </Section>
          {folds && open.progress && (
            <View style={{ marginTop: -16, paddingHorizontal: 16 }}>
              <TextButton label={translate(open.all ? 'ShowLess' : 'ShowMore')} onPress={toggle('all')} />
            </View>
          )}
          <Divider />
          <Section title={translate('Status')} isOpen={open.archive} onToggle={toggle('archive')}>
            {[false, true].map((archived) => (
              <SortItem
                key={String(archived)}
                title={archived ? 'Archived' : 'Active'}
                isActive={archived === chosen.archived}
                onPress={() => choose({ ...chosen, archived })}
              />
            ))}
          </Section>
        </>
      )}
    </ChoiceSheet>
  )
}

type SectionProps = { title: string; isOpen: boolean; onToggle?: () => void; children: ReactNode }

function Section({ title, isOpen, onToggle, children }: SectionProps) {
  const colors = useThemeColors()
  if (!onToggle) return <ChoiceList heading={title}>{children}</ChoiceList>
  return (
    <View>
      <Pressable
        {...toggleProps(isOpen)}
        onPress={onToggle}
        style={{ flexDirection: 'row', alignItems: 'center', minHeight: 44, paddingHorizontal: 16 }}
      >
        <Text variant="F700S16" flex={1}>
          {title}
        </Text>
        <View style={{ transform: [{ rotate: isOpen ? '-90deg' : '90deg' }] }}>
          <AngleRightIcon width={20} height={20} color={colors.textPrimary} />
        </View>
      </Pressable>
      {isOpen && <ChoiceList label={title}>{children}</ChoiceList>}
    </View>
  )
}
