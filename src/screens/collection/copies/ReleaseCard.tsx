import { View } from 'react-native'
import { CommonImage } from '@/components/images/CommonImage'
import { Text } from '@/components/primitives/Text'
import { Images } from '@/constants/images'
import type { Release } from '@/state/records'
import { joined } from '@/utils/joined'

/** Which release a new copy is of. */
export function ReleaseCard({ release }: { release: Release }) {
  const { title, images, artists, formats, year, country, labels } = release
  const descriptions = joined(', ', ...(formats ?? []).map((format) => format.descriptions?.join(', ')))
  const origin = joined(' • ', year, country)

  return (
    <View style={{ flexDirection: 'row', gap: 12 }}>
      <CommonImage
        source={images?.[0]?.uri}
        defaultSource={Images.DefaultLabel}
        style={{ width: 88, height: 88 }}
      />
      <View style={{ flex: 1, gap: 4 }}>
        <Text variant="F700S16" lineHeight={20} numberOfLines={1} accessibilityRole="header">
          {title}
        </Text>
        <Text variant="F400P14lh20">{artists?.[0]?.name}</Text>
        {formats?.[0] && (
          <Text variant="F400S14lh20" numberOfLines={2}>
            <Text variant="F700S14" lineHeight={20}>
              {formats[0].name}
            </Text>
            {descriptions && <Text fontStyle="italic">{` - ${descriptions}`}</Text>}
          </Text>
        )}
        {origin && <Text variant="F400S14lh20">{`Released: ${origin}`}</Text>}
        {labels?.map(({ name, catno }, index) => (
          <Text key={index} variant="F400S14lh20">
            {joined(' - ', name, catno)}
          </Text>
        ))}
      </View>
    </View>
  )
}
