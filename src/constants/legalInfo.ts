import { translate } from '@/i18n/translate'
import { settings } from '@/platform/settings'
import { URLs } from './URLs'

const article = (number: number) => `${settings.helpHost}/hc/en-us/articles/${number}`

/** The service's legal documents, under their heading. */
export const arrLegalInfoData: readonly { id: number; type?: 'header'; name: string; url?: string }[] = [
  { id: 1, type: 'header', name: translate('LegalInformation') },
  { id: 2, name: translate('CookiePolicy'), url: article(360009334413) },
  { id: 3, name: translate('TermsOfService'), url: URLs.TermsofService },
  { id: 4, name: translate('PrivacyPolicy'), url: article(360009334513) },
  { id: 5, name: translate('AppPrivacyPolicy'), url: URLs.AppPrivacyPolicy },
  { id: 6, name: translate('CaliforniaPrivacyNotice'), url: URLs.CaliforniaPrivacyNotice },
  { id: 7, name: translate('AccessibilityStatement'), url: URLs.AccessibilityStatement },
]
