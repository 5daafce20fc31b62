import { createNativeStackNavigator, type NativeStackNavigationOptions } from '@react-navigation/native-stack'
import { useSideInsets } from '@/components/hooks/useSideInsets'
import { IS_IOS } from '@/components/primitives/IS_IOS'
import type { ScreenName } from '@/components/routing/navigate'
import { ROUTES } from '@/constants/routes'
import { screenOf } from './NavigatorScreensIndex'
import { noHeader } from './noHeader'

/** The screens that can be opened on every tab. */
const common = [
  // Collection screens
  ROUTES.COLLECTION_DETAILS,
  ROUTES.ADD_TO_COLLECTION,
  ROUTES.MULTI_ADD_TO_COLLECTION,
  ROUTES.EDIT_COLLECTION_DETAILS,
  // Release and master pages
  ROUTES.SEARCH_RELEASE_ALBUM,
  ROUTES.MASTER_RELEASE,
  ROUTES.MASTER_RELEASE_VERSIONS,
  ROUTES.MASTER_RELEASE_NOTES,
  ROUTES.RELEASE_DETAILS,
  ROUTES.RELEASE_CREDITS,
  ROUTES.RELEASE_REVIEWS,
  ROUTES.RELEASE_LISTS,
  ROUTES.VIDEOS_LIST,
  // Explore
  ROUTES.BARCODE_SCANNER,
  ROUTES.GENRE_DETAILS,
  ROUTES.STYLE_DETAILS,
  ROUTES.FILTERED_TRENDING_RELEASE,
  ROUTES.SEARCH_PREDICTIVE,
  ROUTES.SEARCH_HISTORY,
  // Marketplace buying
  ROUTES.MARKETPLACE_LISTING,
  ROUTES.RELEASE_MARKETPLACE_LISTING,
  ROUTES.SELLER_INVENTORY,
  ROUTES.CART_LANDING,
  ROUTES.SHIPPINGANDSELLERTERMS,
  ROUTES.SELLER_TERMS_CONDITION,
  ROUTES.SALES_HISTORY,
  ROUTES.ITEMS_I_WANT,
  // Artist and label pages
  ROUTES.SEARCH_ARTIST_ALBUM,
  ROUTES.ARTIST_RELEASE,
  ROUTES.GROUP_ARTIST_LIST,
  ROUTES.FULL_PROFILE,
  ROUTES.SEARCH_LABEL,
  ROUTES.LABEL_RELEASE,
  ROUTES.LABEL_FULL_PROFILE,
  // Orders and purchases
  ROUTES.PURCHASES,
  ROUTES.PURCHASE_DETAILS,
  ROUTES.ORDER_DETAILS,
  ROUTES.FEEDBACK,
  // Inventory and offers
  ROUTES.SELLING,
  ROUTES.SELL_A_COPY,
  ROUTES.EDIT_INVENTORY,
  ROUTES.OFFER_MADE,
  ROUTES.OFFER_DETAILS,
  ROUTES.SELF_INVENTORY_DETAILS,
  ROUTES.SELLER_OFFER_DETAILS,
  // Messages and community
  ROUTES.MESSAGES,
  ROUTES.MESSAGES_DETAILS,
  ROUTES.FRIENDS,
  ROUTES.PUBLIC_PROFILE,
  ROUTES.PUBLIC_COLLECTION,
  ROUTES.PUBLIC_WANTLIST,
  ROUTES.PUBLIC_CONTRIBUTION,
  ROUTES.LIST_DETAILS,
  ROUTES.USER_LISTS,
  // Account and settings
  ROUTES.ACCOUNT_PROFILE,
  ROUTES.SETTINGS,
  ROUTES.USER_SETTINGS,
  ROUTES.EDIT_PROFILE,
  ROUTES.CLOSE_ACCOUNT,
  ROUTES.ACCOUNT_SETTING,
  ROUTES.PRIVACY_SETTING,
  ROUTES.SHARING_SETTING,
  ROUTES.BLOCKED_USER,
  ROUTES.HISTORY_SETTING,
  ROUTES.RECENT_SEARCH,
  ROUTES.RECENTLY_VIEWED,
  ROUTES.COLLECTION_SETTING,
  ROUTES.BUYING_SETTING,
  ROUTES.CURRENCY_SETTING,
  ROUTES.SHIPPING_ADDRESS,
  ROUTES.SHIPPING_INFO,
  ROUTES.SELLING_SETTING,
  ROUTES.PAYMENT_METHODS,
  ROUTES.SELLER_OPTIONS,
  ROUTES.SHIPPING_POLICIES,
  ROUTES.NOTIFICATION,
  ROUTES.APPSETTING,
  ROUTES.LEGALS,
] satisfies ScreenName[]

const modal: NativeStackNavigationOptions = { presentation: 'modal' }

const options: { readonly [Name in ScreenName]?: NativeStackNavigationOptions } = {
  [ROUTES.ADD_TO_COLLECTION]: modal,
  [ROUTES.SELL_A_COPY]: modal,
  [ROUTES.MULTI_ADD_TO_COLLECTION]: modal,
  [ROUTES.EDIT_INVENTORY]: modal,
  [ROUTES.EDIT_COLLECTION_DETAILS]: { ...modal, animation: 'slide_from_bottom' },
  [ROUTES.BARCODE_SCANNER]: { orientation: 'portrait' },
}

/** On an iPhone a form slides over the whole window, outside the padded frame of the tabs. */
const forms = new Set<string>(IS_IOS ? common.filter((name) => options[name]?.presentation) : [])
export const slidesOverTabs = (name: string | undefined) => name !== undefined && forms.has(name)

/** Makes the stack of a tab: its first screen, the screens of this tab alone, and all that every tab knows. */
function tabStack(...own: [first: ScreenName, ...others: ScreenName[]]) {
  const Stack = createNativeStackNavigator()
  return function TabStack() {
    const sides = useSideInsets()
    const optionsOf = (name: ScreenName) =>
      slidesOverTabs(name) ? { ...options[name], contentStyle: sides } : options[name]
    return (
      <Stack.Navigator initialRouteName={own[0]} screenOptions={{ ...noHeader, freezeOnBlur: true }}>
        {[...new Set([...own, ...common])].map((name) => (
          <Stack.Screen key={name} name={name} component={screenOf(name)} options={optionsOf(name)} />
        ))}
      </Stack.Navigator>
    )
  }
}

export const DiscoverNavigator = tabStack(
  ROUTES.HOME,
  ROUTES.DISCOVER_DETAILS,
  ROUTES.SELF_INVENTORY,
  ROUTES.SELLER_OFFERS,
)
export const CollectionNavigator = tabStack(ROUTES.COLLECTION_RELEASE, ROUTES.DISCOVER_DETAILS)
export const WantlistNavigator = tabStack(
  ROUTES.WANTLIST_RELEASE,
  ROUTES.WANTLIST_DETAIL,
  ROUTES.DISCOVER_DETAILS,
)
export const ProfileNavigator = tabStack(
  ROUTES.ACCOUNT_PROFILE,
  ROUTES.SELF_INVENTORY,
  ROUTES.SELLER_OFFERS,
  ROUTES.ORDERS,
)
