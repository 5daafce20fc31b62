export { MasterReleaseNotes } from './MasterReleaseNotes'
export { SearchMasterRelease } from './SearchMasterRelease'
