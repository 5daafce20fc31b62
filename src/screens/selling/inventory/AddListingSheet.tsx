import type { RefObject } from 'react'
import { useDelayedCall } from '@/components/hooks/useDelayedCall'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { openOnTab, openScreen } from '@/components/routing/navigate'
import { openScanner } from '@/components/routing/openScanner'
import { ActionSheet } from '@/components/sheets/ActionSheet'
import type { SheetHandle } from '@/components/sheets/Sheet'
import { ROUTES } from '@/constants/routes'
import { translate } from '@/i18n/translate'
import { BarcodeScannerIcon, CollectionIcon, SearchIcon } from '@/icons'

const ways = [
  {
    title: translate('Search'),
    Icon: SearchIcon,
    primary: true,
    open: () =>
      openScreen(ROUTES.SEARCH_PREDICTIVE, { showPredictive: true, predctiveRequestID: Date.now() }),
  },
  {
    title: translate('FromCollection'),
    Icon: CollectionIcon,
    open: () => openOnTab(ROUTES.COLLECTION_TAB, ROUTES.COLLECTION_RELEASE),
  },
  { title: translate('ScanBarcode'), Icon: BarcodeScannerIcon, open: () => void openScanner() },
]

/** The ways to find the release that is to be listed. */
export function AddListingSheet({ sheet }: { sheet: RefObject<SheetHandle | null> }) {
  const colors = useThemeColors()
  const onceClosed = useDelayedCall((open: () => void) => open(), 500)
  const actions = ways.map(({ Icon, open, ...way }) => ({
    ...way,
    leftIcon: <Icon width={24} height={24} color={way.primary ? colors.white : colors.textPrimary} />,
    onPress: () => onceClosed.call(open),
  }))
  return <ActionSheet ref={sheet} title="Add to Inventory" actions={actions} />
}
