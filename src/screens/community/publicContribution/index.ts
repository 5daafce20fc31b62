export { processFormats } from '@/utils/processFormats'
export { ContributionReleaseCard } from './ContributionReleaseCard'
export { PublicContribution } from './PublicContribution'
