export { ListDetails } from './ListDetails'
