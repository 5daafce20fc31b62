export { PayNow } from './PayNow'
