import { View } from 'react-native'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { Loader } from '@/components/loading/Loader'
import { Text } from '@/components/primitives/Text'
import type { LoadingDisplayState } from './getLoadingDisplayState'

const SYNCING = 'Currently syncing'

type SyncProgressProps = Pick<
  LoadingDisplayState,
  'displayPercentage' | 'loadingText' | 'waitingInfo' | 'waitingSubText'
>

/** Shown in place of a list that is being downloaded, or that waits for the other list's download. */
export function SyncProgress({
  displayPercentage,
  loadingText,
  waitingInfo,
  waitingSubText,
}: SyncProgressProps) {
  const colors = useThemeColors()
  const line = <View style={{ flex: 1, height: 1, backgroundColor: colors.borderLight }} />
  return (
    <View style={{ flex: 1, justifyContent: 'center' }}>
      <Loader wrapperStyle={{ height: 100 }} />
      {waitingInfo ? (
        <View style={{ alignItems: 'center', gap: 4, padding: 12 }}>
          <Text variant="F400S14" textAlign="center">
            <Text variant="F700S14">{SYNCING}</Text>
            {loadingText.replace(SYNCING, '')}
          </Text>
          <Text variant="F400S14" textAlign="center">
            {waitingSubText}
          </Text>
        </View>
      ) : (
        <View style={{ flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 12 }}>
          {line}
          <Text variant="F700S14">{`${loadingText}...${displayPercentage < 100 ? ` ${displayPercentage}%` : ''}`}</Text>
          {line}
        </View>
      )}
    </View>
  )
}
