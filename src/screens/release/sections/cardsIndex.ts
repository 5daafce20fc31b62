export { ArtistCreditCard } from './ArtistCreditCard'
export { RecommendationCard } from './RecommendationCard'
export { useArtistThumbnail } from './useArtistThumbnail'
