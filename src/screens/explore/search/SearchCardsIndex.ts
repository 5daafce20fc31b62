export { SearchMusicData } from '@/media/SearchMusicData'
export { GenreReleaseCard } from '../GenreReleaseCard'
export { CameraIssueText } from '../scanner/CameraIssueText'
export { SearchAlbumList } from './SearchAlbumList'
