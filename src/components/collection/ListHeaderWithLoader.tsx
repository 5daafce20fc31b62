import { View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native'
import { Text } from '@/components/primitives/Text'
import { counted } from '@/utils/counted'
import { formatCount } from '@/utils/formatCount'

type ListHeaderWithLoaderProps = {
  /** Progress in percent of a download that runs by itself, and of one that the user started. */
  backgroundLoadingPercentage?: number
  manualSyncProgress?: number
  isRefreshing?: boolean
  isPullingFromDB?: boolean
  isSyncing?: boolean
  totalItems?: number
  hasActiveFilter?: boolean
  searchActive?: boolean
  folderName?: string
  loadingText?: string
  refreshingText?: string
  /** Never shows the progress. */
  suppressLoading?: boolean
  containerStyle?: StyleProp<ViewStyle>
  textStyle?: StyleProp<TextStyle>
  borderLineStyle?: StyleProp<ViewStyle>
}

/** The line above the collection and the wantlist: the progress of a running download, else the count. */
export function ListHeaderWithLoader(props: ListHeaderWithLoaderProps) {
  const { text, isFolder } = headerLine(props)
  const border = <View style={[{ flex: 1, height: 1, backgroundColor: '#E5E5E5' }, props.borderLineStyle]} />
  return (
    <View style={[{ flexDirection: 'row', alignItems: 'center', paddingVertical: 12 }, props.containerStyle]}>
      {border}
      <Text
        variant="F700S14"
        flexShrink={1}
        numberOfLines={isFolder ? 1 : undefined}
        style={[{ marginHorizontal: 12 }, props.textStyle]}
      >
        {text}
      </Text>
      {border}
    </View>
  )
}

function headerLine({
  backgroundLoadingPercentage = 0,
  manualSyncProgress = 0,
  isRefreshing = false,
  isPullingFromDB = false,
  isSyncing = false,
  totalItems = 0,
  hasActiveFilter = false,
  searchActive = false,
  folderName,
  loadingText = 'Loading',
  refreshingText = 'Refreshing',
  suppressLoading = false,
}: ListHeaderWithLoaderProps) {
  const progress = Math.round(
    backgroundLoadingPercentage > 0 ? backgroundLoadingPercentage : manualSyncProgress,
  )
  const isLoading = progress > 0 || isRefreshing || isPullingFromDB || isSyncing
  if (!suppressLoading && progress < 100 && isLoading) {
    return { text: `${isRefreshing ? refreshingText : loadingText}... ${progress}%` }
  }
  if (folderName && folderName !== 'All')
    return { text: `${folderName} (${formatCount(totalItems)})`, isFolder: true }
  const noun = hasActiveFilter || searchActive ? 'result' : 'item'
  return { text: `${counted(totalItems, noun)}` }
}
