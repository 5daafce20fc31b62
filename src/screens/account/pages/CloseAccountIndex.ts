export { CloseAccount } from './webPages'
