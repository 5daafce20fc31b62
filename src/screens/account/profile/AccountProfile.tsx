import { useIsFocused } from '@react-navigation/native'
import { useEffect, useRef } from 'react'
import { Pressable, View } from 'react-native'
import { getItemLabel } from '@/components/buttons/getItemLabel'
import { IconButton } from '@/components/buttons/IconButton'
import { RandomCollectionItemModal } from '@/components/collection/RandomCollectionItemModal'
import { CartButton } from '@/components/headers/CartButton'
import { useHomeStyles } from '@/components/home/homeStyles'
import { NewHomeContributionsSection } from '@/components/home/NewHomeContributionsSection'
import { useSignedInName } from '@/components/hooks/useSignedInName'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { CommonImage } from '@/components/images/CommonImage'
import { TabScrollView } from '@/components/lists/TabScrollView'
import { loadedQuery } from '@/components/loading/loadedQuery'
import { Loader } from '@/components/loading/Loader'
import { Page } from '@/components/loading/Page'
import { Text } from '@/components/primitives/Text'
import { AuthInteractionGuard } from '@/components/routing/AuthInteractionGuard'
import { openScreen } from '@/components/routing/navigate'
import type { SheetHandle } from '@/components/sheets/Sheet'
import { useScrollRefs } from '@/components/shell/ScrollProvider'
import { Images } from '@/constants/images'
import { ROUTES } from '@/constants/routes'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { useGetUserSellerDetailsQuery } from '@/core/graphqlDocuments'
import { logEvent } from '@/core/logEvent'
import { identifyToSupport } from '@/core/supportChat'
import { PINNED_TEXT_GROWTH } from '@/constants/layout'
import { translate } from '@/i18n/translate'
import { DefaultProfileIcon, EmailIcon, SettingIcon, ShareIcon } from '@/icons'
import { useAppSelector } from '@/state/hooks'
import { ShareProfileSheet } from '../shareCard/ShareProfileSheet'
import { useOwnProfile } from '../useOwnProfile'
import { HelpSection } from './HelpSection'
import {
  FriendsSection,
  ListsSection,
  OffersSection,
  PurchasesSection,
  SellingSection,
} from './ProfileSections'
import { useProfileLoads } from './useProfileLoads'

/** The signed-in user's own hub: the first screen of the Profile tab. */
export function AccountProfile() {
  const userName = useSignedInName()
  const { data: profile = {} } = useOwnProfile()
  const { isLoading, reload } = useProfileLoads(userName)
  const seller = useGetUserSellerDetailsQuery({ fetchPolicy: 'network-only', skip: !userName })
  const isFocused = useIsFocused()
  const shareSheet = useRef<SheetHandle>(null)
  const [, , , tabScrollView] = useScrollRefs().scrollViewRefs

  const { email, username } = profile
  useEffect(() => {
    if (email) identifyToSupport({ name: username, email })
  }, [email, username])

  return (
    <AuthInteractionGuard>
      <Page header={<Header />}>
        {isLoading || !userName ? (
          <Loader />
        ) : (
          // This screen can be open on several tabs. The ref belongs to the one in front.
          <TabScrollView ref={isFocused ? tabScrollView : undefined} showsVerticalScrollIndicator={false}>
            <ProfileCard
              userName={username ?? userName}
              avatar={profile.avatar_url}
              onShare={() => shareSheet.current?.open()}
            />
            <PurchasesSection retry={reload} />
            <OffersSection retry={reload} />
            <SellingSection seller={loadedQuery(seller, seller.data)} profile={profile} />
            <FriendsSection retry={reload} />
            <NewHomeContributionsSection userName={username ?? userName} />
            <ListsSection userName={username ?? userName} retry={reload} />
            <HelpSection />
          </TabScrollView>
        )}
        {userName && <ShareProfileSheet ref={shareSheet} userName={userName} />}
        {isFocused && <RandomCollectionItemModal />}
      </Page>
    </AuthInteractionGuard>
  )
}

function openSettings() {
  void logEvent(AnalyticsGeneralEventKey.HOME_CLICK_ACCOUNT_SETTINGS)
  openScreen(ROUTES.SETTINGS)
}

function Header() {
  const colors = useThemeColors()
  const unread = useAppSelector((state) => state.userProfileReducer.getUserProfileSuccess.num_unread ?? 0)
  return (
    <View
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        minHeight: 52,
        paddingStart: 16,
        paddingEnd: 8,
        backgroundColor: colors.backgroundBackground1,
      }}
    >
      <Text variant="F700S24" maxFontSizeMultiplier={PINNED_TEXT_GROWTH} accessibilityRole="header" flex={1}>
        {translate('Profile')}
      </Text>
      <CartButton />
      <IconButton
        label={getItemLabel(unread, 'message')}
        badge={unread}
        onPress={() => openScreen(ROUTES.MESSAGES)}
      >
        <EmailIcon color={colors.lightIconPrimary} />
      </IconButton>
      <IconButton label={translate('Settings')} testID="profile-settings-button" onPress={openSettings}>
        <SettingIcon color={colors.lightIconPrimary} />
      </IconButton>
    </View>
  )
}

function ProfileCard({
  userName,
  avatar,
  onShare,
}: {
  userName: string
  avatar?: string
  onShare: () => void
}) {
  const colors = useThemeColors()
  const styles = useHomeStyles()
  return (
    <View
      style={[
        styles.card,
        { flexDirection: 'row', alignItems: 'center', gap: 12, marginTop: 16, padding: 12 },
      ]}
    >
      <View accessible role="img" aria-label={userName}>
        {avatar ? (
          <CommonImage
            source={avatar}
            defaultSource={Images.common_user}
            resizeMode="cover"
            style={{ width: 64, height: 64, borderRadius: 32 }}
          />
        ) : (
          <DefaultProfileIcon width={64} height={64} color={colors.black} />
        )}
      </View>
      <View style={{ flex: 1, alignItems: 'flex-start', paddingTop: 10 }}>
        <Text variant="F500S20" numberOfLines={2}>
          {userName}
        </Text>
        <Pressable
          role="button"
          hitSlop={4}
          onPress={() => openScreen(ROUTES.PUBLIC_PROFILE, { userName })}
          style={{ minHeight: 36, justifyContent: 'center' }}
        >
          <Text variant="F400S14" color="textPrimary" textDecorationLine="underline">
            {translate('MyPublicProfile')}
          </Text>
        </Pressable>
      </View>
      <IconButton label={translate('Share')} testID="account-profile-share-button" onPress={onShare}>
        <ShareIcon color={colors.textPrimary} />
      </IconButton>
    </View>
  )
}
