import { useRef } from 'react'
import { ScrollView, View } from 'react-native'
import { Button, compact } from '@/components/buttons/Button'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { NothingYet } from '@/components/marketplace/sellerEmptyStates'
import { useShowInventory } from '@/components/marketplace/useShowInventory'
import { openOnTab, openTab } from '@/components/routing/navigate'
import { openScanner } from '@/components/routing/openScanner'
import { Sheet, type SheetHandle } from '@/components/sheets/Sheet'
import { ROUTES } from '@/constants/routes'
import { translate } from '@/i18n/translate'
import {
  ArrowLeftNewIcon,
  BarcodeScanIcon,
  CollectionIcon,
  IconOrdersFilled,
  PlusThinIcon,
  SearchIcon,
} from '@/icons'
import { useAppSelector } from '@/state/hooks'

const waysToList = [
  {
    label: 'Search',
    Icon: SearchIcon,
    go: () => openOnTab(ROUTES.EXPLORE_TAB, ROUTES.SEARCH_PREDICTIVE, { showPredictive: true }),
  },
  { label: 'FromCollection', Icon: CollectionIcon, go: () => openTab(ROUTES.COLLECTION_TAB) },
  { label: 'ScanBarcode', Icon: BarcodeScanIcon, go: () => void openScanner() },
] as const

/** How long the sheet has been closing when the next screen opens. */
const SHEET_LEAD = 150

/** For a seller who has never had an order: the way to list something, or to what is listed. */
export function NoOrders() {
  const colors = useThemeColors()
  const showInventory = useShowInventory()
  const addSheet = useRef<SheetHandle>(null)
  const hasNoListings = useAppSelector(
    (state) => state.userProfileReducer.getUserProfileSuccess?.num_for_sale === 0,
  )
  const onDark = { width: 18, height: 18, color: colors.textPrimaryInverse }
  const arrow = (
    <View style={{ transform: [{ rotate: '180deg' }] }}>
      <ArrowLeftNewIcon {...onDark} />
    </View>
  )

  return (
    <ScrollView contentContainerStyle={{ paddingHorizontal: 16 }}>
      <NothingYet
        icon={<IconOrdersFilled width={22} height={22} color={colors.textPrimary} />}
        title={translate('YouHaveNoOrders')}
        description={translate(hasNoListings ? 'OnceYouSellItems' : 'OnceYourItemsSell')}
        button={
          hasNoListings
            ? {
                label: translate('AddToInventory'),
                icon: <PlusThinIcon {...onDark} />,
                onPress: () => addSheet.current?.open(),
              }
            : { label: translate('ViewInventory'), rightIcon: arrow, onPress: showInventory }
        }
      />
      <Sheet ref={addSheet} title={translate('AddToInventory')}>
        <View style={{ gap: 12, padding: 16 }}>
          {waysToList.map(({ label, Icon, go }, place) => (
            <Button
              key={label}
              {...compact}
              variant={place === 0 ? 'primary' : 'outline'}
              label={translate(label)}
              icon={<Icon {...onDark} {...(place > 0 && { color: colors.textPrimary })} />}
              onPress={() => {
                addSheet.current?.close()
                setTimeout(go, SHEET_LEAD)
              }}
            />
          ))}
        </View>
      </Sheet>
    </ScrollView>
  )
}
