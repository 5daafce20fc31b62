/** The kinds of database page, as search results and recently viewed entries name them. */
export const AlbumTypes = {
  ARTIST: 'artist',
  LABEL: 'label',
  MASTER: 'master',
  RELEASE: 'release',
} as const

export type AlbumType = (typeof AlbumTypes)[keyof typeof AlbumTypes]

/** The kinds of page whose images the image slider shows. */
export const VellomiEntity = {
  Artist: 'Artist',
  Label: 'Label',
  Release: 'Release',
  MasterRelease: 'MasterRelease',
} as const

export type VellomiEntityType = keyof typeof VellomiEntity

export const DiscoverListTypes = {
  MostCollected: 'MostCollected',
  TrendingReleases: 'TrendingReleases',
  MostWanted: 'MostWanted',
} as const

export type DiscoverListType = keyof typeof DiscoverListTypes
