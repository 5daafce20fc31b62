export { MasterReleaseVersions } from './MasterReleaseVersions'
