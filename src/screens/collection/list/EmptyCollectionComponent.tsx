import { View } from 'react-native'
import { CommonEmptyState } from '@/components/lists/CommonEmptyState'
import { openOnTab } from '@/components/routing/navigate'
import { Text } from '@/components/primitives/Text'
import { ROUTES } from '@/constants/routes'
import { translate } from '@/i18n/translate'

type EmptyCollectionProps = {
  search: string
  totalSelectedOptions: { count: number }
  selectedFolder: { name: string }
}

const openSearch = () => openOnTab(ROUTES.EXPLORE_TAB, ROUTES.SEARCH_PREDICTIVE, { showPredictive: true })

/** Tells why the list shows nothing. */
export function EmptyCollectionComponent({
  search,
  totalSelectedOptions,
  selectedFolder,
}: EmptyCollectionProps) {
  if (search || totalSelectedOptions.count > 0) {
    return (
      <Text variant="F400S14lh20" textAlign="center" padding="m">
        {search
          ? `${translate('SorryNoItemsInCollection')} ${search}`
          : translate('SorryNoItemsInCollectionFilter')}
      </Text>
    )
  }
  const isFolder = isPartOfCollection(selectedFolder)
  return (
    // The card has margins of its own, so this cancels those of the list.
    <View style={{ marginHorizontal: -16 }}>
      <CommonEmptyState
        title={translate(isFolder ? 'EmptyFolder' : 'EmptyCollection')}
        description={translate(isFolder ? 'EmptyFolderDec' : 'LetsSearch')}
        buttonLabel={translate('StartSearching')}
        onButtonPress={openSearch}
      />
    </View>
  )
}

/** The folder "All" holds the whole collection. */
export const isPartOfCollection = ({ name }: { name: string }) => name !== '' && name !== 'All'
