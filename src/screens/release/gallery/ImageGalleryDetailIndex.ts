export { ImageGalleryDetail } from './ImageGalleryDetail'
