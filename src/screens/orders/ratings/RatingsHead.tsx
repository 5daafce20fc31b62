import { View } from 'react-native'
import { PillButton } from '@/components/buttons/PillButton'
import { StarRating } from '@/components/forms/StarRating'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { Text } from '@/components/primitives/Text'
import { translate } from '@/i18n/translate'
import { ArrowRightNewIcon, CloseIcon, ConfigurationIcon } from '@/icons'
import { nounFor } from '@/utils/counted'
import { formatCount } from '@/utils/formatCount'
import { Avatar } from '../parts'
import { useProfileOf } from '../useProfileOf'

export type Role = 'Buyer' | 'Seller'

const row = { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 } as const

/** The user whose ratings are shown, with the overall rating in that role. */
export function UserLine({ userName, role }: { userName: string; role: Role }) {
  const profile = useProfileOf(userName)
  const side = role === 'Buyer' ? 'buyer' : 'seller'
  return (
    <View style={[row, { justifyContent: 'space-between' }]}>
      <View style={[row, { flexWrap: 'nowrap', flexShrink: 1 }]}>
        <Avatar source={profile?.avatar_url} size={32} />
        <Text variant="F700S18" accessibilityRole="header" flexShrink={1}>
          {profile?.username ?? userName}
        </Text>
      </View>
      {profile && (
        <View style={{ alignItems: 'flex-end', gap: 4, flexShrink: 1 }}>
          <StarRating readOnly starSize={16} rating={profile[`${side}_rating_stars`] ?? 0} />
          <Text variant="F400S12" color="grey6C6B68">
            <Text variant="F700S12">{`${profile[`${side}_rating`] ?? 0}%`}</Text> {translate('from')}{' '}
            <Text variant="F700S12">{formatCount(profile[`${side}_num_ratings`] ?? 0)}</Text>{' '}
            {nounFor(profile[`${side}_num_ratings`] ?? 0, 'rating')}
          </Text>
        </View>
      )}
    </View>
  )
}

type ControlsProps = {
  isFiltered: boolean
  isReversed: boolean
  onFilter: () => void
  onClear: () => void
  onReverse: () => void
}

export function Controls({ isFiltered, isReversed, onFilter, onClear, onReverse }: ControlsProps) {
  const colors = useThemeColors()
  const icon = { width: 16, height: 16, color: colors.textPrimary }
  return (
    <View style={row}>
      <PillButton text={translate('Filter')} onPress={onFilter} style={pill}>
        <ConfigurationIcon {...icon} />
      </PillButton>
      {isFiltered && (
        <PillButton
          close
          text={`1 ${translate('applied')}`}
          accessibilityLabel={`1 ${translate('FiltersApplyCountButton')}`}
          onPress={onClear}
          style={pill}
        >
          <CloseIcon width={12} height={12} color={colors.white} />
        </PillButton>
      )}
      <PillButton
        text="Date"
        accessibilityLabel={`Date ${translate(isReversed ? 'ascending' : 'descending')}`}
        onPress={onReverse}
        style={[pill, { marginStart: 'auto' }]}
      >
        <View style={{ transform: [{ rotate: isReversed ? '-90deg' : '90deg' }] }}>
          <ArrowRightNewIcon {...icon} />
        </View>
      </PillButton>
    </View>
  )
}

const pill = { minHeight: 36, marginHorizontal: 0 }
