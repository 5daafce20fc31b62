export { getReleaseStatus } from '@/utils/getReleaseStatus'
export { AccountProfile } from './AccountProfile'
