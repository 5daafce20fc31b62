export { SearchHistory } from './SearchHistory'
