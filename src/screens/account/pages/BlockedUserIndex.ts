export { BlockedUser } from './webPages'
