export { HistorySetting } from './HistorySetting'
