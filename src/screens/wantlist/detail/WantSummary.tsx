import { Pressable, View } from 'react-native'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { CommonImage } from '@/components/images/CommonImage'
import { Text } from '@/components/primitives/Text'
import { openRelease } from '@/components/routing/openPage'
import type { WantlistRelease } from '@/mirror/schema'
import { joined } from '@/utils/joined'
import { processFormats } from '@/utils/processFormats'
import { useWantlistCardStyle } from '../list/wantlistCardStyle'

/** The wanted release above its notes. A tap opens its page. */
export function WantSummary({ release, inset }: { release: WantlistRelease; inset: number }) {
  const colors = useThemeColors()
  const styles = useWantlistCardStyle()
  const detail = [styles.wantTextDetails, styles.wantTextColor]
  const { names, descriptions } = processFormats(release.formats)
  const year = /\d{4}/.exec(release.released ?? '')?.[0] ?? release.released ?? ''
  const [label] = release.labels
  const labelCount = release.labels.filter(({ labelRole }) => labelRole === 'LABEL').length

  return (
    <Pressable
      role="button"
      onPress={() => openRelease(release)}
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        paddingVertical: 16,
        paddingHorizontal: inset || 16,
        borderBottomWidth: 1,
        borderColor: colors.borderLight,
        backgroundColor: colors.backgroundDefault,
        boxShadow: '0 2px 3.84px rgba(0, 0, 0, 0.25)',
      }}
    >
      <CommonImage
        source={release.images?.edges[0]?.node?.thumbnail?.sourceUrl}
        resizeMode="contain"
        style={{ width: 80, height: 80, borderRadius: 2 }}
      />
      <View style={styles.wantTitleView}>
        <Text variant="F500S14">{release.title}</Text>
        <Text variant="F400S12" style={detail}>
          {release.primaryArtists.map(({ displayName }) => displayName).join(', ')}
        </Text>
        <Text variant="F400S12" style={detail}>
          {joined(' • ', year, release.country)}
        </Text>
        {label && labelCount > 0 && (
          <Text variant="F400S12" style={detail}>
            {joined(' - ', label.displayName, label.catalogNumber)}
            {labelCount > 1 && (
              <Text
                variant="F400S12"
                style={{ color: colors.grey6C6B68 }}
              >{` + ${labelCount - 1} more`}</Text>
            )}
          </Text>
        )}
        <Text variant="F400S12" numberOfLines={1} style={detail}>
          {joined(' – ', names, descriptions && `(${descriptions})`)}
        </Text>
      </View>
    </Pressable>
  )
}
