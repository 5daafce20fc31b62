export { ArtistCreditCard } from './ArtistCreditCard'
export { RecommendationCard, type RecommendedRelease } from './RecommendationCard'
export { useArtistThumbnail } from './useArtistThumbnail'
