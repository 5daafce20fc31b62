export { Album } from './Album'
