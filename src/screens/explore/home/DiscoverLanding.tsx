import { useIsFocused } from '@react-navigation/native'
import { useDeferredValue, useEffect, useEffectEvent } from 'react'
import { View } from 'react-native'
import { SectionBoundary } from '@/components/loading/SectionBoundary'
import { actOrOfferSignIn } from '@/components/routing/actOrOfferSignIn'
import { getItemLabel } from '@/components/buttons/getItemLabel'
import { useCartItemCount } from '@/components/hooks/useCartItemCount'
import { useIsFirstPaintDone } from '@/components/hooks/useIsFirstPaintDone'
import { useSignedInName } from '@/components/hooks/useSignedInName'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { LogoHeader } from '@/components/headers/LogoHeader'
import { openScreen } from '@/components/routing/navigate'
import { openScanner } from '@/components/routing/openScanner'
import { useScrollRefs } from '@/components/shell/ScrollProvider'
import { TabScrollView } from '@/components/lists/TabScrollView'
import { discoveryLandingRoue, ROUTES } from '@/constants/routes'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logAppError } from '@/core/logAppError'
import { logEvent } from '@/core/logEvent'
import { endLuciqFlow, LuciqFlow } from '@/core/luciqFlow'
import { storage } from '@/core/storage'
import { CartOutlineIcon, EmailIcon } from '@/icons'
import { appState } from '@/platform/appState'
import { bugReporter } from '@/platform/bugReporter'
import { network } from '@/platform/network'
import { RandomCollectionItemModal } from '@/components/collection/RandomCollectionItemModal'
import { getUserIdentity } from '@/state/actions/account'
import { useAppDispatch, useAppSelector } from '@/state/hooks'
import { HomeScreenAlbums } from './HomeScreenAlbums'
import { NewHomeScreen } from './NewHomeScreen'
import { SearchItem } from './SearchItem'
import { useIdentifiedUser } from './useIdentifiedUser'

const WELCOME_KEY = 'shownInstabugMessage'

const openCart = () =>
  actOrOfferSignIn(() => {
    void logEvent(AnalyticsGeneralEventKey.MAIN_MENU_CLICK_CART)
    openScreen(ROUTES.CART_LANDING)
  })

const openMessages = () =>
  actOrOfferSignIn(() => {
    void logEvent(AnalyticsGeneralEventKey.MAIN_MENU_CLICK_INBOX)
    openScreen(ROUTES.MESSAGES)
  })

function openSearch() {
  void logEvent(AnalyticsGeneralEventKey.MAIN_MENU_CLICK_SEARCH)
  endLuciqFlow(LuciqFlow.StartToSearchBar)
  openScreen(ROUTES.SEARCH_PREDICTIVE, { showPredictive: true, predctiveRequestID: Date.now() })
}

function pressScanner() {
  void logEvent(AnalyticsGeneralEventKey.MAIN_MENU_CLICK_BARCODE)
  void openScanner(discoveryLandingRoue)
}

/** The first page of the app: the search, what concerns the user, and what the editors have chosen. */
export function DiscoverLanding() {
  const colors = useThemeColors()
  // Deferred, since the GraphQL client drops queries that start before it has heard of a sign-in.
  const userName = useDeferredValue(useSignedInName())
  const isFirstPaintDone = useIsFirstPaintDone()
  const cartCount = useAppSelector((state) => state.getCartItem.getCartItemTotalItems)
  const unread = useAppSelector((state) => state.userProfileReducer.getUserProfileSuccess?.num_unread)
  const [scrollView] = useScrollRefs().scrollViewRefs

  return (
    <View style={{ flex: 1, backgroundColor: colors.backgroundDefault }}>
      <TabScrollView ref={scrollView} showsVerticalScrollIndicator={false} stickyHeaderIndices={[1]}>
        <LogoHeader
          showLogo
          FirstIconLogo={<CartOutlineIcon color={colors.textPrimary} />}
          firstIconClick={openCart}
          firstIconBadge={cartCount}
          firstIconLabel={getItemLabel(cartCount, 'cart')}
          SecondIconLogo={<EmailIcon color={colors.textPrimary} />}
          secondIconClick={openMessages}
          secondIconBadge={unread}
          secondIconLabel={getItemLabel(unread, 'message')}
        />
        <SearchItem placeHolder="Search Vellomi" onPressSearch={openSearch} onPressScanner={pressScanner} />
        {userName && <NewHomeScreen key={userName} userName={userName} />}
        {(!userName || isFirstPaintDone) && <HomeScreenAlbums />}
      </TabScrollView>
      {isFirstPaintDone && (
        <SectionBoundary name="DiscoverLanding|draw|unseen">
          <HomeEffects userName={userName} />
        </SectionBoundary>
      )}
    </View>
  )
}

/** Runs after the first paint, and renders nothing but the random item's card. */
function HomeEffects({ userName }: { userName: string | undefined }) {
  const isFocused = useIsFocused()
  useFirstLoads(userName)
  useCartCount(userName)
  useWelcomeMessage()
  useIdentifiedUser()
  return userName && isFocused && <RandomCollectionItemModal />
}

/** The identity may have been changed on the web site. A later sign-in loads it anyway. */
function useFirstLoads(userName: string | undefined) {
  const dispatch = useAppDispatch()
  const load = useEffectEvent(() => {
    if (userName) void dispatch(getUserIdentity())
  })
  useEffect(() => load(), [])
}

function useCartCount(userName: string | undefined) {
  const askForCount = useCartItemCount()
  const loadCount = useEffectEvent(() => {
    askForCount().catch((error: unknown) =>
      logAppError(error, { fingerprint: 'DiscoverLanding|useEffect|loadHomeData' }),
    )
  })
  useEffect(() => {
    if (!userName) return
    loadCount()
    // The cart may have changed on another phone.
    const stops = [appState, network].map((source) => source.onReturn(() => loadCount()))
    return () => stops.forEach((stop) => stop())
  }, [userName])
}

/** Once for each installation. */
function useWelcomeMessage() {
  useEffect(() => {
    if (storage.contains(WELCOME_KEY)) return
    bugReporter.showWelcomeMessage()
    storage.set(WELCOME_KEY, 'true')
  }, [])
}
