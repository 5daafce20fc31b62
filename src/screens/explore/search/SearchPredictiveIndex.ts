export { SearchPredictive } from './SearchPredictive'
