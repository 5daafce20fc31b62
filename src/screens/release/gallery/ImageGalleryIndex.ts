export { ImageGallery } from './ImageGallery'
export { ImageGalleryOverview } from './ImageGalleryOverview'
