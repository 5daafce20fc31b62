import { Pressable, View } from 'react-native'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { openScreen } from '@/components/routing/navigate'
import { Text } from '@/components/primitives/Text'
import { ROUTES } from '@/constants/routes'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { translate } from '@/i18n/translate'
import { EyeCloseIcon } from '@/icons'
import type { UserList } from '@/state/records'
import { HomeHeading } from './HomeHeading'
import { useHomeStyles } from './homeStyles'

const SHOWN = 3

type NewHomeListsSectionProps = { lists?: readonly UserList[] | null; userName: string }

/** The first of the user's own lists. */
export function NewHomeListsSection({ lists, userName }: NewHomeListsSectionProps) {
  const colors = useThemeColors()
  const styles = useHomeStyles()
  if (!lists?.length) return null

  const openLists = () => {
    void logEvent(AnalyticsGeneralEventKey.HOME_CLICK_LISTS)
    openScreen(ROUTES.USER_LISTS, { userName })
  }
  return (
    <View>
      <HomeHeading title={translate('Lists')} onPress={openLists} />
      <View style={{ gap: 8 }}>
        {lists.slice(0, SHOWN).map(({ id, name, public: isPublic }) => (
          <Pressable
            key={id}
            role="button"
            onPress={() => openScreen(ROUTES.LIST_DETAILS, { vellomiId: id })}
            style={[
              styles.card,
              { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 48, padding: 12 },
            ]}
          >
            <Text variant="F500S14" lineHeight={18} flex={1}>
              {name}
            </Text>
            {!isPublic && (
              <>
                <EyeCloseIcon color={colors.black} />
                <Text variant="F400S14" color="textPrimary">
                  {translate('PrivateList')}
                </Text>
              </>
            )}
          </Pressable>
        ))}
      </View>
    </View>
  )
}
