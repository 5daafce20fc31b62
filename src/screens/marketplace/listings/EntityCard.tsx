import type { ReactNode } from 'react'
import { Pressable, View, type ImageRequireSource } from 'react-native'
import { CommonImage } from '@/components/images/CommonImage'
import { HTMLBlock } from '@/components/markup/HTMLBlock'
import { Text } from '@/components/primitives/Text'
import { openPage } from '@/components/routing/openPage'
import { Images } from '@/constants/images'
import type { Release } from '@/state/records'
import { andMore, firstLabel, releasedLine } from '../releaseTexts'
import type { Entity } from './useCopiesSearch'

/** A release, master, label or artist. */
export type EntityRecord = Partial<Release> & { thumb?: string; name?: string; profile_html?: string }

type Card = {
  kind: keyof typeof openPage
  placeholder: ImageRequireSource
  texts: (record: EntityRecord) => ReactNode
}

const cards: Record<Entity['requestIdParams'], Card> = {
  release_id: {
    kind: 'release',
    placeholder: Images.DefaultRelease,
    texts: (release) => (
      <>
        <Title text={release.title} />
        <Line text={release.artists_sort} />
        <FormatLine formats={release.formats} />
        <Line text={releasedLine(release)} />
        <Line text={firstLabel(release) + andMore(release.labels)} />
      </>
    ),
  },
  master_id: {
    kind: 'master',
    placeholder: Images.DefaultRelease,
    texts: ({ title, artists, year }) => (
      <>
        <Title text={title} />
        <Line text={artists?.[0]?.name} />
        <Line text={releasedLine({ year })} />
      </>
    ),
  },
  m_label_id: {
    kind: 'label',
    placeholder: Images.DefaultLabel,
    texts: ({ name, profile_html }) => (
      <>
        <Title text={name} />
        <HTMLBlock html={profile_html} variant="F400S12" color="textSecondary" maxLines={2} withoutLinks />
      </>
    ),
  },
  m_artist_id: {
    kind: 'artist',
    placeholder: Images.DefaultArtist,
    texts: ({ name }) => (
      <Text variant="F500S24" numberOfLines={2}>
        {name}
      </Text>
    ),
  },
}

/** Whose copies are listed. Without its record only the default picture shows. */
export function EntityCard({ type, record }: { type: Entity['requestIdParams']; record?: EntityRecord }) {
  const { kind, placeholder, texts } = cards[type]
  const row = {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingTop: 12,
    paddingBottom: 4,
  } as const
  const picture = (
    <CommonImage
      source={kind === 'release' ? record?.thumb : record?.images?.[0]?.uri}
      defaultSource={placeholder}
      resizeMode={kind === 'artist' ? 'contain' : 'cover'}
      style={{ width: 88, height: 88, borderRadius: 4 }}
    />
  )
  if (!record) return <View style={row}>{picture}</View>
  return (
    <Pressable role="button" onPress={() => openPage[kind](record)} style={row}>
      {picture}
      <View style={{ flex: 1, gap: 3 }}>{texts(record)}</View>
    </Pressable>
  )
}

const Title = ({ text }: { text?: string }) => (
  <Text variant="F500S16" numberOfLines={2}>
    {text}
  </Text>
)

const Line = ({ text }: { text?: string }) =>
  !!text && (
    <Text variant="textSecondarySmall" numberOfLines={1}>
      {text}
    </Text>
  )

function FormatLine({ formats }: Pick<Release, 'formats'>) {
  const first = formats?.[0]
  if (!first) return null
  return (
    <Text variant="textSecondarySmall" numberOfLines={2}>
      {first.name}
      {!!first.text && (
        <Text variant="textSecondarySmall" style={{ fontStyle: 'italic' }}>{`, ${first.text}`}</Text>
      )}
      {!!first.descriptions?.length && ` - ${first.descriptions.join(', ')}`}
      {andMore(formats)}
    </Text>
  )
}
