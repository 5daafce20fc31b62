export { Friends } from './Friends'
