import { settings } from '@/platform/settings'

/** Pages outside the app. Some are beginnings that the caller completes with an id or a user name. */
export const URLs = {
  CookiePolicy: `${settings.helpHost}/hc/en-us/articles/360009334413-Cookie-and-Internet-Advertising-Policy`,
  TermsofService: `${settings.helpHost}/hc/en-us/articles/360009334333-Terms-of-Service`,
  PrivacyPolicy: `${settings.helpHost}/hc/en-us/articles/360009334513-Privacy-Policy`,
  AppPrivacyPolicy: `${settings.helpHost}/hc/en-us/articles/360009206974-Vellomi-App-Privacy-Policy`,
  CaliforniaPrivacyNotice: `${settings.helpHost}/hc/en-us/articles/360039846494-California-Privacy-Notice`,
  AccessibilityStatement: `${settings.helpHost}/hc/en-us/articles/360017786278-Accessibility-Statement`,
  Impressum: `${settings.helpHost}/hc/en-us/articles/34534023466125-Impressum`,
  ManageFolders: `${settings.webHost}/manage_folders`,
  ManageCustomFields: `${settings.webHost}/settings/collection`,
  BlockedUser: `${settings.webHost}/settings/privacy`,
  SellerOptions: `${settings.webHost}/settings/seller/`,
  DeleteAccount: `${settings.webHost}/users/delete`,
  LoginSetting: `${settings.webHost}/settings/user`,
  ViewUserData: `${settings.webHost}/users/export?w=collection`,
  SharingSetting: `${settings.webHost}/settings/privacy`,
  PaymentMethods: `${settings.webHost}/settings/seller/`,
  notification: `${settings.webHost}/settings/notifications`,
  supportURL: `${settings.helpHost}/hc/en-us`,
  buyerHelpAndSupport: `${settings.helpHost}/hc/en-us/sections/360001907813-Help-With-An-Existing-Order`,
  buyingSafetyTips: `${settings.helpHost}/hc/en-us/articles/360001584674-Safe-Buying-Tips`,
  androidStoreLink: `https://play.google.com/store/apps/details?id=com.vellomi.app`,
  iOSStoreLink: `https://apps.apple.com/app/vellomi/id${settings.appStoreNumber}?mt=8`,
  blockeMarketPlace: `${settings.helpHost}/hc/en-us/articles/4402686008589-Why-Are-Some-Items-Blocked-In-The-Vellomi-Marketplace`,
  buyerPolicy: `${settings.helpHost}/hc/en-us/articles/14587773391501-Buyer-Policy#requirement`,
  purchaseReceipt: `${settings.webHost}/sell/order/prints?order_id=`,
  sellCopy: `${settings.webHost}/sell/post/`,
  userName: `${settings.webHost}/username`,
  user: `${settings.webHost}/user/`,
  wantlist: `${settings.webHost}/wantlist?user=`,
  buyer_Policy: `${settings.helpHost}/hc/en-us/articles/14587773391501-Buyer-Policy`,
  masterRelease: `${settings.webHost}/master/`,
  seller: `${settings.webHost}/sell/order/`,
  reportRelase: `${settings.webHost}/release/`,
  accountSuspendedGuide: `${settings.helpHost}/hc/en-us/articles/360004557153-Suspension-Guide`,
  contributions: `${settings.webHost}/contributions?user=`,
} as const

/** The legal pages on the settings screens. Each name is the key of its address above and of its text in `strings.ts`. */
export const LEGAL_PAGES = [
  'TermsofService',
  'AppPrivacyPolicy',
  'CaliforniaPrivacyNotice',
  'AccessibilityStatement',
  'Impressum',
] as const
