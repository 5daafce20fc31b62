export { ArtistGroupList } from './ArtistGroupList'
export { SearchArtistAlbum } from './SearchArtistAlbum'
