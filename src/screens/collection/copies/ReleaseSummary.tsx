import { View } from 'react-native'
import { CommonImage } from '@/components/images/CommonImage'
import { useOrientation } from '@/components/hooks/useOrientation'
import type { OwnedRelease } from '@/components/routing/routeParams'
import { Text } from '@/components/primitives/Text'
import { Images } from '@/constants/images'
import { joined } from '@/utils/joined'
import { processFormats } from '@/utils/processFormats'
import { formatCount } from '@/utils/formatCount'

/** Which release the copies are of. */
export function ReleaseSummary({ release }: { release: OwnedRelease }) {
  const isLandscape = useOrientation() === 'LANDSCAPE'
  const year = /^\d{4}/.exec(release.released ?? '')?.[0]
  const [label, ...otherLabels] = release.labels.filter(({ labelRole }) => labelRole === 'LABEL')
  const { names, descriptions } = processFormats(release.formats)

  return (
    <View style={{ flexDirection: 'row', gap: 12, marginHorizontal: isLandscape ? 42 : 16 }}>
      <CommonImage
        source={release.images?.edges[0]?.node?.thumbnail?.sourceUrl}
        defaultSource={Images.DefaultRelease}
        resizeMode="cover"
        style={{ width: 80, height: 80, borderRadius: 4 }}
      />
      <View style={{ flex: 1, gap: 4 }}>
        <Text variant="F700S16" lineHeight={20}>
          {release.title}
        </Text>
        <Text variant="F400P14lh20">
          {release.primaryArtists.map(({ displayName }) => displayName).join(', ')}
        </Text>
        <Text variant="F400P14lh20">{joined(' • ', year, release.country)}</Text>
        {label && (
          <Text variant="F400P14lh20">
            {joined(' - ', label.displayName, label.catalogNumber)}
            {otherLabels.length > 0 && (
              <Text color="textSecondary">{` + ${formatCount(otherLabels.length)} more`}</Text>
            )}
          </Text>
        )}
        <Text variant="F400P14lh20">{joined(' - ', names, descriptions)}</Text>
      </View>
    </View>
  )
}
