import { Pressable, View } from 'react-native'
import { IconButton } from '@/components/buttons/IconButton'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { TabScrollView } from '@/components/lists/TabScrollView'
import { Page } from '@/components/loading/Page'
import { ReleaseLines } from '@/components/marketplace/ReleaseLines'
import { InfoHandlerModal } from '@/components/notices/InfoHandlerModal'
import { Overlay } from '@/components/notices/Overlay'
import { Divider } from '@/components/primitives/Divider'
import { useRouteParams } from '@/components/routing/navigate'
import { openRelease } from '@/components/routing/openPage'
import { ROUTES } from '@/constants/routes'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { translate } from '@/i18n/translate'
import { OrderCancelledOutlinedIcon, OrderInvoiceSentIcon, PencilIcon } from '@/icons'
import type { Listing } from '@/state/records'
import { ButtonRow } from '../facts'
import { isEditable } from '../form/listingEdit'
import { SellerHeader } from '../SellerHeader'
import { ListingFacts } from './ListingFacts'
import { useListingWrites, useOwnListing } from './useOwnListing'

/** One of the seller's own listings, which can be edited and removed here. */
export function SelfInventoryDetails() {
  const { item_id } = useRouteParams(ROUTES.SELF_INVENTORY_DETAILS)
  const colors = useThemeColors()
  const loaded = useOwnListing(item_id)
  const { toast, edit, remove, isRemoving, isBusy, isAsking, setAsking } = useListingWrites(
    item_id,
    loaded.reload,
  )
  const cancel = () => setAsking(false)

  const showRelease = ({ release }: Listing) => {
    void logEvent(AnalyticsGeneralEventKey.LISTING_CLICK_EDIT, { item_id })
    openRelease(release)
  }

  const content = (listing: Listing) => (
    <>
      <View style={{ flexDirection: 'row', alignItems: 'center', paddingEnd: 4 }}>
        <Pressable role="button" onPress={() => showRelease(listing)} style={{ flex: 1, padding: 16 }}>
          <ReleaseLines {...listing.release} lines={1} />
        </Pressable>
        {isEditable(listing.status) && (
          <IconButton label={translate('EditListingDetails')} disabled={isBusy} onPress={() => edit(listing)}>
            <PencilIcon width={22} height={22} color={colors.textPrimary} />
          </IconButton>
        )}
      </View>
      <Divider />
      <TabScrollView showsVerticalScrollIndicator={false}>
        <View style={{ gap: 16, padding: 16 }}>
          <ListingFacts listing={listing} />
          <ButtonRow
            buttons={[
              {
                label: translate('UpdateStatus'),
                variant: 'outline',
                icon: <OrderInvoiceSentIcon width={18} height={18} color={colors.textPrimary} />,
                disable: isBusy,
                onPress: () => edit(listing),
              },
              {
                label: translate('Delete'),
                icon: <OrderCancelledOutlinedIcon width={18} height={18} color={colors.textPrimaryInverse} />,
                loading: isRemoving,
                disable: isBusy,
                onPress: () => setAsking(true),
              },
            ]}
          />
        </View>
      </TabScrollView>
      <Overlay label={translate('RemoveListingFromInventory')} isOpen={isAsking} onClose={cancel}>
        <InfoHandlerModal
          title={translate('RemoveListingFromInventory')}
          message={translate('AreYouSureYouWantToRemove')}
          item={listing.release?.title}
          showQuestionMark
          firstButtonText={translate('Delete')}
          firstButtonClickHandler={() => remove(listing)}
          secondButtonText={translate('Cancel')}
          secondButtonClickHandler={cancel}
        />
      </Overlay>
    </>
  )

  return (
    <View style={{ flex: 1 }}>
      <Page
        header={<SellerHeader titleText={translate('ListingDetails')} />}
        loaded={loaded}
        errorMessage="Error"
      >
        {content}
      </Page>
      {toast}
    </View>
  )
}
