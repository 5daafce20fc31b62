export { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
export {
  addLuciqAttribute,
  DeepLinkEvent,
  endLuciqFlow,
  LuciqFlow,
  startLuciqFlow,
  SyncTrigger,
} from '@/core/luciqFlow'
export { countryFlag } from './countryFlags'
export { getCurrencySymbol } from './currency'
export { AlbumTypes, DiscoverListTypes, VellomiEntity } from './entityTypes'
export { invalidArtists } from './invalidArtists'
export { arrLegalInfoData } from './legalInfo'
export { IconsLinks } from './linkIcons'
export {
  OrderProgressStatus,
  PaymentButtonTypes,
  PurchaseProgressStatus,
  PurchaseStatusIcon,
  TitleForPurchaseStatus,
} from './orderStatus'
export { Regex } from './regex'
export { checkIsFoundRoute, collectionLandingRoute, discoveryLandingRoue, ROUTES } from './routes'
export { salesTransactionPolicy } from './salesTransactionPolicy'
export { URLs } from './URLs'
