import type { ReactNode } from 'react'
import { Pressable, View } from 'react-native'
import { CommonImage } from '@/components/images/CommonImage'
import { TabScrollView } from '@/components/lists/TabScrollView'
import { Page } from '@/components/loading/Page'
import { AccessibleFootnotes } from '@/components/markup/AccessibleFootnotes'
import { customMarkupToHTML } from '@/components/markup/customMarkupToHTML'
import { HTMLBlock } from '@/components/markup/HTMLBlock'
import { useToast } from '@/components/notices/useToast'
import { Text } from '@/components/primitives/Text'
import { DatabaseId } from '@/components/release/DatabaseId'
import { useCardFrame } from '@/components/release/useCardFrame'
import { useRouteParams } from '@/components/routing/navigate'
import { hasArtistPage, openArtist } from '@/components/routing/openPage'
import { Images } from '@/constants/images'
import { ROUTES } from '@/constants/routes'
import { translate } from '@/i18n/translate'
import { row } from '../sections/Section'

/** A master's artists, whole notes, year, number of versions and id, all as its page hands them over. */
export function MasterReleaseNotes() {
  const { source, data, versions } = useRouteParams(ROUTES.MASTER_RELEASE_NOTES)
  const frame = useCardFrame()
  const { toast, showToast } = useToast(3000)
  return (
    <Page hasCart>
      <TabScrollView contentContainerStyle={{ gap: 24, paddingHorizontal: 16, paddingVertical: 20 }}>
        {!!data.artists?.length && (
          <Fact title={translate('Artists')}>
            {data.artists.map((artist, index) => (
              <Pressable
                key={index}
                role="button"
                disabled={!hasArtistPage(artist)}
                onPress={() => openArtist(artist)}
                style={[frame, row, { columnGap: 12, padding: 8 }]}
              >
                <CommonImage
                  source={artist.thumbnail_url}
                  defaultSource={Images.DefaultArtist}
                  resizeMode="cover"
                  style={{ width: 48, height: 48, borderRadius: 24 }}
                />
                <Text variant="F400S16" flex={1}>
                  {artist.name}
                </Text>
              </Pressable>
            ))}
          </Fact>
        )}
        {!!source?.html && (
          <Fact title={translate('Notes')}>
            <HTMLBlock html={customMarkupToHTML(source.html)} />
            <AccessibleFootnotes htmlContent={source.html} />
          </Fact>
        )}
        {!!data.year && (
          <Fact title={translate('FirstReleased')}>
            <Text variant="F400S14LH22">{data.year}</Text>
          </Fact>
        )}
        {!!versions && (
          <Fact title={translate('Versions')}>
            <Text variant="F400S14LH22">{versions}</Text>
          </Fact>
        )}
        <DatabaseId id={data.id} prefix="m" showToast={showToast} />
      </TabScrollView>
      {toast}
    </Page>
  )
}

const Fact = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={{ gap: 8 }}>
    <Text role="heading" variant="F500S18" color="textPrimary">
      {title}
    </Text>
    {children}
  </View>
)
