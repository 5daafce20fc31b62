import { View } from 'react-native'
import { TextLink } from '@/components/buttons/TextLink'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { Text } from '@/components/primitives/Text'
import { MarkChip } from '@/components/release/MarkChip'
import { SectionBox, useTopBorder, WhenLoaded } from '@/components/release/SectionBox'
import { openScreen } from '@/components/routing/navigate'
import { ROUTES } from '@/constants/routes'
import { translate } from '@/i18n/translate'
import { CollectionIcon, WantlistIcon } from '@/icons'
import { useOwnMarks } from '@/state/ownMarks'
import type { Version } from '@/state/records'
import { counted, nounFor, seeAll } from '@/utils/counted'
import { joined } from '@/utils/joined'
import { formatCount } from '@/utils/formatCount'
import { row } from '../sections/Section'
import { CoverRow, Detail } from './CoverRow'
import type { MasterReleaseData } from './useMasterReleaseData'

const SHOWN = 5

/** How many versions there are, and the oldest of them. */
export function MasterVersions({
  data,
  onAllVersions,
}: {
  data: MasterReleaseData
  onAllVersions: () => void
}) {
  const colors = useThemeColors()
  const topBorder = useTopBorder()
  const { versions, totalCount, allData } = data.masterReleaseVersionData
  const community = data.masterReleaseData.mainReleaseData?.community
  const countOf = (facet: 'format' | 'label' | 'country') =>
    Object.keys(allData?.filters?.available?.[facet] ?? {}).length
  const formats = countOf('format')
  const members = [
    { verb: 'have', count: community?.have, Icon: CollectionIcon },
    { verb: 'want', count: community?.want, Icon: WantlistIcon },
  ].filter(({ count }) => count)

  return (
    <SectionBox title={translate('Versions')}>
      <WhenLoaded part={data.parts.versions}>
        <View style={{ alignItems: 'center', gap: 4, padding: 12 }}>
          <Text variant="F400P14lh20" textAlign="center">
            <Text fontWeight="700">{formatCount(totalCount)}</Text> {nounFor(totalCount, 'version')} on{' '}
            <Text fontWeight="700">{formats}</Text> {nounFor(formats, 'format')}
          </Text>
          <Text variant="F400P14lh20" textAlign="center">
            {`by ${counted(countOf('label'), 'label')} in ${counted(countOf('country'), 'country', 'countries')}`}
          </Text>
          <View style={[row, { flexWrap: 'wrap', justifyContent: 'center', columnGap: 16 }]}>
            {members.map(({ verb, count, Icon }) => (
              <View key={verb} style={[row, { columnGap: 4 }]}>
                <Icon width={16} height={16} color={colors.textPrimary} />
                <Text variant="F400P14lh20">
                  <Text fontWeight="700">{formatCount(Number(count))}</Text> {verb}
                </Text>
              </View>
            ))}
          </View>
        </View>
        {versions.slice(0, SHOWN).map((version, index) => (
          <VersionRow key={version.id} version={version} index={index} />
        ))}
        <TextLink label={seeAll(totalCount, 'versions')} onPress={onAllVersions} style={topBorder} />
      </WhenLoaded>
    </SectionBox>
  )
}

/** "1978 • UK", or "Country • UK" without a year. */
const yearAndPlace = (year: string | number | undefined, place: string | undefined) =>
  joined(' • ', parseInt(String(year), 10) > 0 ? year : 'Country', place)

function VersionRow({ version, index }: { version: Version; index: number }) {
  const { id, resource_url, thumb, title, released, country, labels, formats } = version
  const marks = useOwnMarks(version, id, version.stats?.user)
  return (
    <CoverRow
      testID={`master-version-${index}`}
      cover={thumb}
      onPress={() => openScreen(ROUTES.SEARCH_RELEASE_ALBUM, { resource_url, release_id: id, ...marks })}
      chips={
        <>
          <MarkChip list="collection" count={marks?.in_collection} />
          <MarkChip list="wantlist" count={marks?.in_wantlist} isPlain />
        </>
      }
      heading={
        <>
          <Text variant="F500S14" numberOfLines={2}>
            {title}
          </Text>
          <Detail text={yearAndPlace(released, country)} />
        </>
      }
    >
      {labels?.map(({ name, catno }, place) => (
        <Detail key={place} text={joined(' — ', name, catno)} />
      ))}
      {formats?.map(({ name, descriptions }, place) => (
        <Detail key={place} text={joined(' — ', name, descriptions?.join(', '))} />
      ))}
    </CoverRow>
  )
}
