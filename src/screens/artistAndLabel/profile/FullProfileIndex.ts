export { FullProfile } from './FullProfile'
