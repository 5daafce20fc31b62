import { useEffect, useRef, useState, type RefObject } from 'react'
import { View } from 'react-native'
import { Button } from '@/components/buttons/Button'
import { ShareTarget } from '@/components/buttons/ShareTarget'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { BottomToast } from '@/components/notices/BottomToast'
import { showErrorMessage } from '@/components/notices/flashMessages'
import { IS_IOS } from '@/components/primitives/IS_IOS'
import { Sheet, type SheetHandle } from '@/components/sheets/Sheet'
import { URLs } from '@/constants/URLs'
import {
  CollectionItemOrderByField,
  OrderByDirection,
  useCollectionItemsQuery,
} from '@/core/graphqlDocuments'
import { translate } from '@/i18n/translate'
import { CopyChainIcon, MessageAndroidIcon, ShareIcon, ThreeDotHorizontalIcon } from '@/icons'
import { shareDialog } from '@/platform/shareDialog'
import { viewShot } from '@/platform/viewShot'
import { useAppSelector } from '@/state/hooks'
import { copyToClipboard } from '@/utils/copyToClipboard'
import { sendSMS } from '@/utils/sendSMS'
import { ShareProfileCard, type ShareProfileCardHandle, type ShareStep } from './ShareProfileCard'

const TOAST_TIME = 2000

const targets = [
  { target: 'copy', label: 'CopyLink', Icon: CopyChainIcon },
  { target: 'sms', label: IS_IOS ? 'Messages' : 'SMS', Icon: MessageAndroidIcon },
  { target: 'image', label: 'ShareImage', Icon: ShareIcon },
  { target: 'more', label: 'More', Icon: ThreeDotHorizontalIcon },
] as const

type Target = (typeof targets)[number]['target']

/** Shares the user's profile as a link or as a picture. The step and the last picture are kept when the sheet closes. */
export function ShareProfileSheet({
  ref,
  userName,
}: {
  ref: RefObject<SheetHandle | null>
  userName: string
}) {
  const profile = useAppSelector((state) => state.userProfileReducer.getUserProfileSuccess)
  const value = useAppSelector((state) => state.userCollectionMedian.userCollectionMedianData)
  const newest = useCollectionItemsQuery({
    variables: {
      username: userName,
      first: 3,
      orderBy: { direction: OrderByDirection.Desc, field: CollectionItemOrderByField.Added },
    },
  })
  const card = useRef<ShareProfileCardHandle>(null)
  const [step, setStep] = useState<ShareStep>(1)
  const [picture, setPicture] = useState<string>()
  // Until the capture ends, `picture` still has the former look.
  const [isCapturing, setCapturing] = useState(false)
  const [isCopied, setCopied] = useState(false)

  useEffect(() => (picture ? () => viewShot.release(picture) : undefined), [picture])

  useEffect(() => {
    if (!isCopied) return
    const timer = setTimeout(() => ref.current?.close(), TOAST_TIME)
    return () => clearTimeout(timer)
  }, [isCopied, ref])

  const share = async (target: Target) => {
    const message = `${translate('CheckOutMyVellomiProfile')}: ${URLs.user}${encodeURIComponent(userName)}`
    if (target === 'copy') return (await copyToClipboard(message)) ? setCopied(true) : showErrorMessage()
    if (await send(target, message, picture).catch(() => showErrorMessage())) ref.current?.close()
  }

  return (
    <Sheet
      ref={ref}
      isFull
      hasOwnHeader
      hasOwnScrolling
      title={translate(step === 1 ? 'ShareProfile' : 'Customize')}
      onClose={() => setCopied(false)}
      footer={
        step === 1 ? (
          <Targets hasPicture={Boolean(picture) && !isCapturing} onPress={(target) => void share(target)} />
        ) : (
          <Button
            label={translate('Apply')}
            marginVertical="zero"
            onPress={() => card.current?.handleApply()}
          />
        )
      }
    >
      <View style={{ flex: 1 }}>
        <ShareProfileCard
          ref={card}
          shareRef={ref}
          getUserProfileSuccess={{ username: userName, ...profile }}
          userCollectionMedianData={value}
          collectionItems={newest.data}
          shareStep={step}
          setShareStep={setStep}
          capturedImage={picture}
          setCapturedImage={setPicture}
          setCapturing={setCapturing}
        />
        {/* Inside the sheet, which covers the screen. */}
        {isCopied && (
          <BottomToast message={translate('ProfileLinkCopied')} onPress={() => setCopied(false)} />
        )}
      </View>
    </Sheet>
  )
}

/** Tells whether the user went through with it. */
async function send(target: Exclude<Target, 'copy'>, message: string, picture: string | undefined) {
  if (target === 'more') return (await shareDialog.share({ message })).isShared
  if (target === 'image') return picture !== undefined && viewShot.share(picture, message)
  sendSMS('', message)
  return true
}

function Targets({ hasPicture, onPress }: { hasPicture: boolean; onPress: (target: Target) => void }) {
  const colors = useThemeColors()
  return (
    <View style={{ flexDirection: 'row' }}>
      {targets.map(({ target, label, Icon }) => (
        <ShareTarget
          key={target}
          label={translate(label)}
          icon={<Icon width={22} height={22} color={colors.primaryMainInverse} />}
          disabled={target === 'image' && !hasPicture}
          onPress={() => onPress(target)}
        />
      ))}
    </View>
  )
}
