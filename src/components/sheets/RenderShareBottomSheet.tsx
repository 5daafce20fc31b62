import { Image } from 'expo-image'
import type { ReactNode, RefObject } from 'react'
import { Pressable, View } from 'react-native'
import { Images } from '@/constants/images'
import { translate } from '@/i18n/translate'
import { CopyChainIcon, MessageAndroidIcon, ThreeDotIcon } from '@/icons'
import { shareDialog } from '@/platform/shareDialog'
import { copyToClipboard } from '@/utils/copyToClipboard'
import { sendSMS } from '@/utils/sendSMS'
import { showErrorMessage } from '@/components/notices/flashMessages'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { IS_IOS } from '@/components/primitives/IS_IOS'
import { SheetHeader } from './SheetHeader'
import { Text } from '@/components/primitives/Text'

type RenderShareBottomSheetProps = {
  url: string
  /** The text and the subject for the system's share dialog. */
  message: string
  title?: string
  /** The sheet that holds this. */
  shareRef: RefObject<{ close: () => void } | null>
}

/** The content of the share sheet of releases, master releases and listings. */
export function RenderShareBottomSheet({ url, message, title, shareRef }: RenderShareBottomSheetProps) {
  const colors = useThemeColors()
  const closeSoon = () => setTimeout(() => shareRef.current?.close(), 200)

  const copy = async () => {
    if (await copyToClipboard(url)) closeSoon()
    else showErrorMessage()
  }
  const write = () => {
    sendSMS('', url)
    closeSoon()
  }
  const share = () => shareDialog.share({ title, message }, title).then(closeSoon, () => showErrorMessage())

  const icon = { color: colors.primaryMainInverse }
  const messageIcon = IS_IOS ? (
    <Image source={Images.iOSMessage} style={{ width: 48, height: 48 }} />
  ) : (
    <MessageAndroidIcon {...icon} />
  )

  return (
    <View>
      <SheetHeader title={translate('ShareIcon')} onClose={() => shareRef.current?.close()} />
      <View style={{ flexDirection: 'row', justifyContent: 'space-around', padding: 16 }}>
        <Action label={translate('CopyLink')} onPress={copy} icon={<CopyChainIcon {...icon} />} />
        <Action label={translate('Messages')} onPress={write} icon={messageIcon} />
        <Action
          label={translate('More')}
          onPress={share}
          icon={
            <View style={{ transform: [{ rotate: '90deg' }] }}>
              <ThreeDotIcon {...icon} />
            </View>
          }
        />
      </View>
    </View>
  )
}

function Action({ label, onPress, icon }: { label: string; onPress: () => void; icon: ReactNode }) {
  const colors = useThemeColors()
  return (
    <Pressable
      role="button"
      aria-label={label}
      onPress={onPress}
      style={{ flex: 1, alignItems: 'center', gap: 8 }}
    >
      <View
        style={{
          width: 48,
          height: 48,
          borderRadius: 24,
          alignItems: 'center',
          justifyContent: 'center',
          overflow: 'hidden',
          backgroundColor: colors.primaryMain,
        }}
      >
        {icon}
      </View>
      <Text variant="F400S12" textAlign="center">
        {label}
      </Text>
    </Pressable>
  )
}
