import { View } from 'react-native'
import { CommonImage } from '@/components/images/CommonImage'
import { Text } from '@/components/primitives/Text'
import { lightColors } from '@/theme/colors'

// Its one screen has a light background in either theme.
const ink = { color: lightColors.textPrimary }

/** A large view of one audio track. */
export function SearchMusicData({
  trackData,
}: {
  trackData: { artwork?: string; title: string; artist?: string }
}) {
  return (
    <View style={{ alignItems: 'center', marginTop: 50 }}>
      <CommonImage
        source={trackData.artwork}
        resizeMode="cover"
        style={{ width: 200, height: 200, borderRadius: 100 }}
      />
      <Text style={[ink, { marginTop: 20, fontSize: 16, fontWeight: '600' }]}>{trackData.title}</Text>
      <Text style={[ink, { fontSize: 14, fontWeight: '400' }]}>{trackData.artist}</Text>
    </View>
  )
}
