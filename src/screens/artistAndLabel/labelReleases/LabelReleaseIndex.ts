export { LabelRelease } from './LabelRelease'
