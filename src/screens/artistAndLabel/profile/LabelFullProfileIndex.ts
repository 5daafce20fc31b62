export { LabelFullProfile } from './LabelFullProfile'
