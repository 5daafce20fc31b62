import { Pressable, View } from 'react-native'
import { selectedProps } from '@/components/accessibilityProps'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { Text } from '@/components/Text'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { translate } from '@/i18n/translate'
import { CalenderViewMonthIcon, LargeListIcon, ViewListIcon } from '@/icons'
import { useCollectionStyles } from './collectionStyles'

export type CollectionViewSettings = { collectionNumColumns: number; collectionView: string }

const views = [
  { collectionView: translate('List'), collectionNumColumns: 1, Icon: ViewListIcon },
  { collectionView: translate('SmallCovers'), collectionNumColumns: 3, Icon: CalenderViewMonthIcon },
  { collectionView: translate('LargeCovers'), collectionNumColumns: 2, Icon: LargeListIcon },
]

type ResultsViewProps = { chosen: string; onChoose: (settings: CollectionViewSettings) => void }

/** The choice between the list and the covers. It counts at once. */
export function ResultsView({ chosen, onChoose }: ResultsViewProps) {
  const colors = useThemeColors()
  const styles = useCollectionStyles()
  return (
    <View style={styles.resultViewContainer}>
      <Text variant="F500S16">Results View</Text>
      <View style={{ flexDirection: 'row' }}>
        {views.map(({ Icon, ...view }) => {
          const isChosen = view.collectionView === chosen
          const choose = () => {
            void logEvent(AnalyticsGeneralEventKey.COLLECTION_VIEW, { collection_view: view.collectionView })
            onChoose(view)
          }
          return (
            <Pressable
              key={view.collectionView}
              role="button"
              aria-label={view.collectionView}
              {...selectedProps(isChosen)}
              onPress={choose}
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
    </View>
  )
}
