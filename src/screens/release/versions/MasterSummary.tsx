import { Pressable, View } from 'react-native'
import { CommonImage } from '@/components/images/CommonImage'
import { Text } from '@/components/primitives/Text'
import { openScreen } from '@/components/routing/navigate'
import { Images } from '@/constants/images'
import { ROUTES } from '@/constants/routes'
import { translate } from '@/i18n/translate'
import type { Master } from '@/state/records'

/** The master above its versions. A tap opens its page. */
export function MasterSummary({ master }: { master: Partial<Master> }) {
  const { id, resource_url, title, year, images, artists } = master
  const open = () => {
    if (resource_url)
      openScreen(ROUTES.MASTER_RELEASE, { master_url: resource_url, masterAlbumData: master, release_id: id })
  }
  return (
    <Pressable
      role="button"
      onPress={open}
      style={{ flexDirection: 'row', alignItems: 'center', gap: 12, padding: 12, paddingBottom: 0 }}
    >
      <CommonImage
        source={images?.[0]?.uri}
        defaultSource={Images.DefaultLabel}
        resizeMode="cover"
        style={{ width: 64, height: 64 }}
      />
      <View style={{ flex: 1, gap: 2 }}>
        <Text variant="F500S16" color="textPrimary" numberOfLines={2}>
          {title}
        </Text>
        <Text variant="F400S14" color="textPrimary" numberOfLines={1}>
          {artists?.[0]?.name}
        </Text>
        <Text variant="textSecondarySmall">
          {year ? `${translate('FirstReleased')} ${year}` : `— ${translate('ReleaseDateUnavailable')}`}
        </Text>
      </View>
    </Pressable>
  )
}
