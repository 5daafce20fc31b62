export { ArtistCreditCard } from './ArtistCreditCard'
export { RecommendationCard, type RecommendationEdge } from './RecommendationCard'
export { useArtistThumbnail } from './useArtistThumbnail'
