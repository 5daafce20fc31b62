import { View } from 'react-native'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { TabFlatList } from '@/components/lists/TabFlatList'
import { Page } from '@/components/loading/Page'
import { Text } from '@/components/primitives/Text'
import { useRouteParams } from '@/components/routing/navigate'
import { ROUTES } from '@/constants/routes'
import { useAppDispatch } from '@/state/hooks'
import { VideoTile } from '../sections/VideoTile'
import { playVideo } from './playVideo'

/** All videos of a release or a master. */
export function VideosList() {
  const { data, type } = useRouteParams(ROUTES.VIDEOS_LIST)
  const colors = useThemeColors()
  const dispatch = useAppDispatch()
  return (
    <Page>
      <View
        accessible
        role="heading"
        style={{ flexDirection: 'row', padding: 16, backgroundColor: colors.backgroundBackground2 }}
      >
        <Text variant="F500S18" numberOfLines={2} flexShrink={1}>
          {data.title}
        </Text>
        <Text variant="F400S18" flexShrink={0}>
          {' - Videos'}
        </Text>
      </View>
      <TabFlatList
        data={data.videos ?? []}
        contentContainerStyle={{ paddingTop: 20 }}
        renderItem={({ item, index }) => (
          <View style={{ paddingHorizontal: '5%', paddingBottom: 20 }}>
            <VideoTile
              video={item}
              isLarge
              hasWholeTitle
              onPress={() => dispatch(playVideo(data, type, index))}
            />
          </View>
        )}
      />
    </Page>
  )
}
