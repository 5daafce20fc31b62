import type { ComponentType } from 'react'
import { Pressable, View, type ViewStyle } from 'react-native'
import { StarRating } from '@/components/forms/StarRating'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { CommonImage } from '@/components/images/CommonImage'
import { TabScrollView } from '@/components/lists/TabScrollView'
import { Page } from '@/components/loading/Page'
import { customMarkupToHTML } from '@/components/markup/customMarkupToHTML'
import { Text } from '@/components/primitives/Text'
import { useCardFrame } from '@/components/release/useCardFrame'
import { LinkHelper } from '@/components/routing/LinkHelper'
import { openScreen, useRouteParams } from '@/components/routing/navigate'
import { Images } from '@/constants/images'
import { ROUTES } from '@/constants/routes'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { translate } from '@/i18n/translate'
import {
  CloseIcon,
  DefaultLinkIcon,
  DefaultProfileIcon,
  EmailIcon,
  ExternalLinkIcon,
  LocationIcon,
  PencilIcon,
  PlusCircleIcon,
} from '@/icons'
import { clearFeedback } from '@/state/actions/feedback'
import { useAppDispatch } from '@/state/hooks'
import type { PublicProfile as Profile } from '@/state/records'
import { counted } from '@/utils/counted'
import { formatDate } from '@/utils/formatDate'
import { FoldedHTML } from '@/components/markup/FoldedHTML'
import { isWebAddress } from '@/utils/isWebAddress'
import { ProfilePreviews } from './ProfilePreviews'
import { usePublicProfile } from './usePublicProfile'

export function PublicProfile() {
  const { userName } = useRouteParams(ROUTES.PUBLIC_PROFILE)
  const { loaded, isOwn, isFriend, toggleFriend } = usePublicProfile(userName)

  return (
    <Page hasCart loaded={loaded}>
      {(profile) => (
        <TabScrollView contentContainerStyle={{ gap: 16, padding: 16, paddingBottom: 80 }}>
          <Identity profile={profile} isOwn={isOwn} />
          {!isOwn && (
            <View style={wrappingRow}>
              <Action
                Icon={EmailIcon}
                label={translate('SendAMessage')}
                onPress={() => writeTo(profile.username)}
              />
              <Action
                Icon={isFriend ? RemoveIcon : PlusCircleIcon}
                label={translate(isFriend ? 'RemoveFromFriends' : 'AddToFriends')}
                onPress={toggleFriend}
              />
            </View>
          )}
          <About profile={profile} />
          <View style={wrappingRow}>
            <Rating profile={profile} type="Buyer" />
            <Rating profile={profile} type="Seller" />
          </View>
          <ProfilePreviews profile={profile} />
        </TabScrollView>
      )}
    </Page>
  )
}

const row: ViewStyle = { flexDirection: 'row', alignItems: 'center', gap: 8 }
const wrappingRow: ViewStyle = { flexDirection: 'row', flexWrap: 'wrap', gap: 8 }
const avatar = { width: 108, height: 108, borderRadius: 54 }

function writeTo(userName: string) {
  void logEvent(AnalyticsGeneralEventKey.PROFILE_CLICK_MESSAGE)
  openScreen(ROUTES.MESSAGES, { userName, fromProfile: true })
}

function Identity({ profile, isOwn }: { profile: Profile; isOwn: boolean }) {
  const colors = useThemeColors()
  const since = formatDate(profile.registered, 'MMM DD, YYYY')
  return (
    <View style={[row, { gap: 16 }]}>
      <View
        accessible
        role="img"
        aria-label={translate('Profile')}
        style={[
          avatar,
          { alignItems: 'center', justifyContent: 'center', backgroundColor: colors.backgroundBackground1 },
        ]}
      >
        {profile.avatar_url ? (
          <CommonImage
            source={profile.avatar_url}
            defaultSource={Images.common_user}
            resizeMode="cover"
            style={avatar}
          />
        ) : (
          <DefaultProfileIcon width={53} height={53} color={colors.textSecondary} />
        )}
      </View>
      <View style={{ flex: 1, gap: 4 }}>
        <Text variant="F500S20" accessibilityRole="header" numberOfLines={2}>
          {profile.username}
        </Text>
        {!!profile.name && <Text variant="F400P14lh20">{profile.name}</Text>}
        {!!since && <Text variant="textSecondarySmall">{`Member since ${since}`}</Text>}
        {isOwn && (
          <Pressable
            role="button"
            onPress={() => openScreen(ROUTES.EDIT_PROFILE)}
            style={[row, { minHeight: 44 }]}
          >
            <PencilIcon width={16} height={16} color={colors.textPrimary} />
            <Text variant="F500S14" textDecorationLine="underline" flexShrink={1}>
              Edit my profile
            </Text>
          </Pressable>
        )}
      </View>
    </View>
  )
}

type ActionProps = {
  Icon: ComponentType<{ width: number; height: number; color: string }>
  label: string
  onPress: () => void
}

const RemoveIcon = ({ color }: { color: string }) => <CloseIcon width={12} height={12} color={color} />

function Action({ Icon, label, onPress }: ActionProps) {
  const colors = useThemeColors()
  return (
    <Pressable
      role="button"
      onPress={onPress}
      style={{
        ...row,
        gap: 6,
        flexGrow: 1,
        flexShrink: 1,
        justifyContent: 'center',
        minHeight: 44,
        paddingHorizontal: 10,
        borderRadius: 22,
        borderWidth: 1,
        borderColor: colors.textPrimary,
      }}
    >
      <Icon width={16} height={16} color={colors.textPrimary} />
      <Text variant="F500S14" flexShrink={1}>
        {label}
      </Text>
    </Pressable>
  )
}

function About({ profile: { profile_html, location, home_page } }: { profile: Profile }) {
  const colors = useThemeColors()
  const icon = { width: 16, height: 16, color: colors.textSecondary }
  if (!profile_html && !location && !home_page) return null
  return (
    <View style={{ gap: 4 }}>
      {!!profile_html && (
        <>
          <Text variant="F500S16" accessibilityRole="header" paddingVertical="xs">
            {translate('About')}
          </Text>
          <FoldedHTML html={customMarkupToHTML(profile_html)} lines={5} />
        </>
      )}
      {!!location && (
        <View
          accessible
          role="group"
          aria-label={`${translate('Location')} ${location}`}
          style={[row, { minHeight: 28 }]}
        >
          <LocationIcon {...icon} />
          <Text variant="F400P14lh20" flexShrink={1} minWidth={0}>
            {location}
          </Text>
        </View>
      )}
      {isWebAddress(home_page) ? (
        <Pressable role="link" onPress={() => void LinkHelper(home_page)} style={[row, { minHeight: 44 }]}>
          <DefaultLinkIcon {...icon} />
          <Text variant="F400P14lh20" textDecorationLine="underline" flexShrink={1} minWidth={0}>
            {home_page}
          </Text>
          <ExternalLinkIcon {...icon} width={12} height={12} />
        </Pressable>
      ) : (
        !!home_page && (
          <View style={[row, { minHeight: 28 }]}>
            <DefaultLinkIcon {...icon} />
            <Text variant="F400P14lh20" flexShrink={1} minWidth={0}>
              {home_page}
            </Text>
          </View>
        )
      )}
    </View>
  )
}

const roles = {
  Buyer: { field: 'buyer', event: AnalyticsGeneralEventKey.PROFILE_CLICK_BUYER_RATINGS },
  Seller: { field: 'seller', event: AnalyticsGeneralEventKey.PROFILE_CLICK_SELLER_RATINGS },
} as const

function Rating({ profile, type }: { profile: Profile; type: keyof typeof roles }) {
  const frame = useCardFrame()
  const dispatch = useAppDispatch()
  const { field, event } = roles[type]
  const percent = profile[`${field}_rating`] ?? 0
  const count = profile[`${field}_num_ratings`] ?? 0
  const open = () => {
    void logEvent(event)
    dispatch(clearFeedback())
    openScreen(ROUTES.FEEDBACK, { userName: profile.username, type })
  }
  return (
    <Pressable
      role="button"
      onPress={open}
      style={[
        frame,
        {
          flexGrow: 1,
          flexBasis: 138,
          alignItems: 'center',
          gap: 6,
          paddingVertical: 12,
          paddingHorizontal: 4,
        },
      ]}
    >
      <Text variant="F500S14">{translate(`${type}Rating`)}</Text>
      <StarRating
        readOnly
        rating={profile[`${field}_rating_stars`] ?? 0}
        starSize={25}
        fullStar={Images.star}
        emptyStar={Images.starEmpty}
        halfStar={Images.halfStar}
      />
      <Text variant="textSecondarySmall" textAlign="center">
        {`${percent}% ${translate('from')} ${counted(count, 'rating')}`}
      </Text>
    </Pressable>
  )
}
