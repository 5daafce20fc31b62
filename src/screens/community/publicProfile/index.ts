export { PublicProfile } from './PublicProfile'
