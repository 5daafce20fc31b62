import { Image } from 'expo-image'
import type { RefObject } from 'react'
import { View } from 'react-native'
import { ShareTarget } from '@/components/buttons/ShareTarget'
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
        <ShareTarget label={translate('CopyLink')} onPress={copy} icon={<CopyChainIcon {...icon} />} />
        <ShareTarget label={translate('Messages')} onPress={write} icon={messageIcon} />
        <ShareTarget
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
