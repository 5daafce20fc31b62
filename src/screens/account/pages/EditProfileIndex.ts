export { EditProfile } from './EditProfile'
