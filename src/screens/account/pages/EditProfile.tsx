import { useState } from 'react'
import { Platform, Pressable, View, type TextInputProps } from 'react-native'
import { BusyFields } from '@/components/forms/BusyFields'
import { CaptionedInput } from '@/components/forms/CaptionedInput'
import { useFormDraft, useWhenAccepted } from '@/components/forms/useFormDraft'
import { useSignedInName } from '@/components/hooks/useSignedInName'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { CommonImage } from '@/components/images/CommonImage'
import { Page } from '@/components/loading/Page'
import { Text } from '@/components/primitives/Text'
import { AuthInteractionGuard } from '@/components/routing/AuthInteractionGuard'
import { LinkHelper } from '@/components/routing/LinkHelper'
import { useCloseScreen } from '@/components/routing/useCloseScreen'
import { URLs } from '@/constants/URLs'
import { Images } from '@/constants/images'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { formDrafts } from '@/core/formDrafts'
import { logEvent } from '@/core/logEvent'
import { translate } from '@/i18n/translate'
import { CameraIcon } from '@/icons'
import { updateUser, updateUserProfile } from '@/state/actions/account'
import { useAppDispatch } from '@/state/hooks'
import type { UserProfile } from '@/state/records'
import { store } from '@/state/store'
import { keysOf, recordOf } from '@/utils/record'
import { SettingHeader } from '../settings/SettingHeaderIndex'
import { SettingBar } from '../settings/SettingRows'
import { FormContent } from '../settings/SettingsPage'
import { useNewestProfile } from '../useOwnProfile'

type Field = 'name' | 'profile' | 'location' | 'home_page'

const fields: Record<Field, TextInputProps & { label: string }> = {
  name: { label: 'Name', maxLength: 100, autoComplete: 'name' },
  profile: { label: 'Description', maxLength: 65_000, multiline: true, textAlignVertical: 'top' },
  location: { label: 'Location', maxLength: 100, autoComplete: 'country' },
  home_page: { label: 'Link', maxLength: 255, autoComplete: 'url' },
}

const WEB_ADDRESS = /^https?:\/\/([A-Za-z\d-]+\.)+[A-Za-z]{2,}(:\d+)?(\/\S*)?$/

const LINK_FAULT = 'Must be either completely empty or a full, valid URL including https://'

const isLink = (text: string) => !text.trim() || WEB_ADDRESS.test(text.trim())

/** The texts of the user's public profile. */
export function EditProfile() {
  const userName = useSignedInName()
  // The photo is changed on the web site, where the texts can be changed too.
  const loaded = useNewestProfile()

  return (
    <AuthInteractionGuard>
      <Page header={<SettingHeader title="Edit profile" />} loaded={loaded}>
        {(profile) => userName && <ProfileForm userName={userName} profile={profile} />}
      </Page>
    </AuthInteractionGuard>
  )
}

/** Keyed by user name. */
const profileDrafts = formDrafts<Record<Field, string>>()

const heldProfile = () => store.getState().userProfileReducer.getUserProfileSuccess

function ProfileForm({ userName, profile }: { userName: string; profile: Partial<UserProfile> }) {
  const dispatch = useAppDispatch()
  const colors = useThemeColors()
  const close = useCloseScreen()
  const { values, changes, hasChanges, isSending, change, send, discard } = useFormDraft(
    profileDrafts,
    userName,
    recordOf(keysOf(fields), (name) => profile[name] ?? ''),
  )
  useWhenAccepted(profileDrafts, userName, close)
  const [isRefused, setRefused] = useState(false)
  const linkFault = isRefused && !isLink(values.home_page) ? LINK_FAULT : undefined

  const submit = () => {
    setRefused(!isLink(values.home_page))
    if (!isLink(values.home_page)) return
    void logEvent(AnalyticsGeneralEventKey.EDIT_ACCOUNT)
    if (!hasChanges) return close()
    const texts: Partial<Record<Field, string>> =
      'home_page' in changes ? { ...changes, home_page: values.home_page.trim() } : changes
    const requestData = { userName, ...texts }
    send(async () => {
      if ((await dispatch(updateUser({ userName, requestData }))) !== 200) return false
      dispatch(updateUserProfile({ ...heldProfile(), ...texts }))
      return true
    })
  }

  const box = {
    flex: 1,
    minWidth: 0,
    marginTop: 8,
    padding: 12,
    borderWidth: 1,
    borderRadius: 4,
    fontSize: 16,
    borderColor: colors.black,
    color: colors.black,
  }
  return (
    <FormContent>
      <Photo address={profile.avatar_url} />
      <BusyFields isBusy={isSending} discard={discard} style={{ gap: 16 }}>
        {keysOf(fields).map((name) => (
          <CaptionedInput
            key={name}
            {...fields[name]}
            value={values[name]}
            onChangeText={(text) => change({ [name]: text })}
            error={name === 'home_page' ? linkFault : undefined}
            containerWrapper={{ marginBottom: 0 }}
            style={[box, fields[name].multiline ? { minHeight: 120, maxHeight: 300 } : { minHeight: 45 }]}
          />
        ))}
      </BusyFields>
      <SettingBar
        text={translate('Updateprofile')}
        label="Update profile, button"
        isBusy={isSending}
        onPress={submit}
      />
    </FormContent>
  )
}

function Photo({ address }: { address?: string }) {
  const colors = useThemeColors()
  const row = { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' } as const
  return (
    <View style={[row, { flexWrap: 'wrap', gap: 20 }]}>
      <CommonImage
        source={address}
        defaultSource={Images.common_user}
        resizeMode="cover"
        style={{
          width: 100,
          height: 100,
          borderRadius: 50,
          borderWidth: 2,
          borderColor: colors.white,
          backgroundColor: colors.secondaryMain,
        }}
      />
      <Pressable
        role="button"
        // Voice control in a browser goes by the visible text.
        aria-label={Platform.OS === 'web' ? undefined : 'Choose Photo, button'}
        onPress={() => void LinkHelper(URLs.LoginSetting)}
        style={[
          row,
          {
            gap: 8,
            minHeight: 44,
            paddingHorizontal: 16,
            borderWidth: 1,
            borderRadius: 4,
            borderColor: colors.black,
          },
        ]}
      >
        <CameraIcon width={20} height={20} color={colors.black} />
        <Text variant="F400S16">{translate(address ? 'EditPhoto' : 'AddPhoto')}</Text>
      </Pressable>
    </View>
  )
}
