export { SearchReleasePlay } from './SearchReleasePlay'
