export { SalesHistory } from './SalesHistory'
