import { View } from 'react-native'
import { TabFlatList } from '@/components/lists/TabFlatList'
import { Page } from '@/components/loading/Page'
import { useRouteParams } from '@/components/routing/navigate'
import { ROUTES } from '@/constants/routes'
import { useAppDispatch } from '@/state/hooks'
import { TitleBand } from '../sections/TitleBand'
import { VideoTile } from '../sections/VideoTile'
import { playVideo } from './playVideo'

/** All videos of a release or a master. */
export function VideosList() {
  const { data, type } = useRouteParams(ROUTES.VIDEOS_LIST)
  const dispatch = useAppDispatch()
  return (
    <Page>
      <TitleBand title={data.title} subject="Videos" />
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
