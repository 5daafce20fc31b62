import { useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import { PrivateListNotice } from '@/components/collection/PrivateListNotice'
import { useDelayedCall } from '@/components/hooks/useDelayedCall'
import { useOneAtATime } from '@/components/hooks/useOneAtATime'
import { showErrorMessage } from '@/components/notices/flashMessages'
import { URLs } from '@/constants/URLs'
import { address } from '@/core/address'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { getAPIRequest } from '@/core/restClient'
import { shareDialog } from '@/platform/shareDialog'

async function shareWantlist(userName: string) {
  const url = URLs.wantlist + encodeURIComponent(userName)
  const { isShared, activity } = await shareDialog.share({
    title: `Please check ${userName} out.`,
    message: `Please checkout ${userName}'s wantlist: ${url}`,
    url,
  })
  void logEvent(AnalyticsGeneralEventKey.SHARE, { content_type: 'Wantlist', shared_url: url })
  void logEvent(AnalyticsGeneralEventKey.WANTLIST_SHARE, {
    content: { action: isShared ? 'sharedAction' : 'dismissedAction', activityType: activity },
  })
}

/** Offers the wantlist's web page to the phone's other apps, or tells that it is private. Draw `privateNotice`. */
export function useShareWantlist(userName: string | undefined) {
  const navigation = useNavigation()
  const [isNoticeShown, setNoticeShown] = useState(false)
  const showNotice = useDelayedCall(() => setNoticeShown(navigation.isFocused()), 500).call

  const [share] = useOneAtATime(async () => {
    if (!userName) return
    // The setting can also be changed on the web site, so the loaded profile may be out of date.
    await getAPIRequest<{ public_wantlist?: boolean }>(address('/users/{userName}', { userName }))
      .then(({ data }) => (data.public_wantlist ? shareWantlist(userName) : showNotice()))
      .catch(() => showErrorMessage())
  })

  const privateNotice = (
    <PrivateListNotice
      title="Wantlist is private"
      text={
        'In order to share your Wantlist, please update your Privacy Settings to "Allow others to browse my wantlist.'
      }
      isShown={isNoticeShown}
      onClose={() => setNoticeShown(false)}
    />
  )
  return { share, privateNotice }
}
