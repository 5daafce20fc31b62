export { VideosList } from './VideosList'
