// The first page of a list comes from the document of the same name in graphqlDocuments; these take `after`.
export { MoreArtistListsDocument as ArtistListQuery } from './generated/MoreArtistLists'
export { MoreLabelListsDocument as LabelListQuery } from './generated/MoreLabelLists'
export { MoreMasterReleaseListsDocument as MasterReleaseListsQuery } from './generated/MoreMasterReleaseLists'
export { MoreReleaseListsDocument as ReleaseListsQuery } from './generated/MoreReleaseLists'
export { AppleMusicTrackListDocument as AppleMusicTrackListQuery } from './generated/AppleMusicTrackList'
export { StreamingServiceDocument as StreamingServiceQuery } from './generated/StreamingService'
