import { Pressable, View } from 'react-native'
import { selectedProps } from '@/components/primitives/accessibilityProps'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { createUseStyles } from '@/components/primitives/createUseStyles'
import { Text } from '@/components/primitives/Text'
import { translate } from '@/i18n/translate'
import { CalenderViewMonthIcon, LargeListIcon, ViewListIcon } from '@/icons'

export type CollectionViewSettings = { collectionNumColumns: number; collectionView: string }

export const listViewSettings: CollectionViewSettings = {
  collectionView: translate('List'),
  collectionNumColumns: 1,
}

const views = [
  { ...listViewSettings, Icon: ViewListIcon },
  { collectionView: translate('SmallCovers'), collectionNumColumns: 3, Icon: CalenderViewMonthIcon },
  { collectionView: translate('LargeCovers'), collectionNumColumns: 2, Icon: LargeListIcon },
]

type ResultsViewProps = { chosen: string; onChoose: (settings: CollectionViewSettings) => void }

/** Switches between the list and the covers. The choice takes effect at once. */
export function ResultsView(props: ResultsViewProps) {
  const styles = useStyles({ colors: useThemeColors() })
  return (
    <View style={styles.resultViewContainer}>
      <Text variant="F500S16">Results View</Text>
      <ViewButtons {...props} />
    </View>
  )
}

export function ViewButtons({ chosen, onChoose }: ResultsViewProps) {
  const colors = useThemeColors()
  const styles = useStyles({ colors })
  return (
    <View style={{ flexDirection: 'row' }}>
      {views.map(({ Icon, ...view }) => {
        const isChosen = view.collectionView === chosen
        return (
          <Pressable
            key={view.collectionView}
            role="button"
            aria-label={view.collectionView}
            {...selectedProps(isChosen)}
            onPress={() => onChoose(view)}
            style={{ padding: 8 }}
          >
            <View style={isChosen ? styles.activeResultViewButton : styles.resultViewButton}>
              <Icon
                width={20}
                height={20}
                color={isChosen ? colors.primaryMainInverse : colors.textPrimary}
              />
            </View>
          </Pressable>
        )
      })}
    </View>
  )
}

const resultViewButton = {
  width: 32,
  height: 32,
  alignItems: 'center',
  justifyContent: 'center',
  borderWidth: 1,
  borderRadius: 16,
} as const

const useStyles = createUseStyles(
  ({ colors }: { colors: ReturnType<typeof useThemeColors> }) =>
    ({
      resultViewContainer: {
        flexDirection: 'row',
        alignItems: 'center',
        justifyContent: 'space-between',
        paddingStart: 16,
        paddingEnd: 8,
      },
      resultViewButton: { ...resultViewButton, borderColor: colors.primaryDark },
      activeResultViewButton: {
        ...resultViewButton,
        borderColor: colors.primaryMain,
        backgroundColor: colors.primaryMain,
      },
    }) as const,
)
