export { FilteredTrendingRelease } from './FilteredTrendingRelease'
export { GenreDetails, StyleDetails } from './GenreDetails'
