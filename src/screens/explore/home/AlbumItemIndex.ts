export { ListItemComponent } from '@/components/release/ListItemComponent'
export { Album } from './Album'
