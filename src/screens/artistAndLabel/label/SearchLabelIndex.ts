export { SearchLabel } from './SearchLabel'
