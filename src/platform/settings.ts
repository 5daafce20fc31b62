import { developmentHost } from './developmentHost'

// Each value is a build setting (environment variable). Expo writes the values into the bundle, which
// works only for variables that are named in full. Without settings the app talks to the local service.
const localService = process.env.EXPO_PUBLIC_LOCAL_SERVICE || developmentHost

/** A bare host name stands for its https address; a slash at the end does not count. */
const address = (value: string | undefined) =>
  value && (value.includes('://') ? value : `https://${value}`).replace(/\/+$/, '')

const host = address(process.env.EXPO_PUBLIC_API_HOST) || localService
const isLocal = host === localService

// Outside the local service, a service without its own key stays off.
const key = (value: string | undefined) => value || (isLocal ? 'development' : '')

/** These keys are set in base64. */
const encodedKey = (value: string | undefined) => value || btoa(key(undefined))

/** The local service fakes each outside party under a path of its own. */
const outsideHost = (value: string | undefined, path: string, real: string) =>
  address(value) || (isLocal ? `${host}/outside/${path}` : real)

export const settings = {
  /** Origins: scheme, host and port, without a path. */
  apiHost: host,
  webHost: address(process.env.EXPO_PUBLIC_WEB_HOST) || host,
  contentHost: address(process.env.EXPO_PUBLIC_CONTENT_HOST) || host,
  helpHost: address(process.env.EXPO_PUBLIC_HELP_HOST) || host,
  videoStillHost:
    address(process.env.EXPO_PUBLIC_VIDEO_STILL_HOST) || (isLocal ? host : 'https://img.youtube.com'),

  /** OpenID Connect issuer, with its path if it has one. */
  identityIssuer: address(process.env.EXPO_PUBLIC_IDENTITY_ISSUER) || `${host}/identity`,
  identityClientId: process.env.EXPO_PUBLIC_IDENTITY_CLIENT_ID || 'vellomi-app',
  identityClientIdIos: process.env.EXPO_PUBLIC_IDENTITY_CLIENT_ID_IOS || 'vellomi-app',

  /** Base address of the monitoring, config, flag, consent and messaging services; empty: they stay quiet. */
  outsideAddress: process.env.EXPO_PUBLIC_OUTSIDE_ADDRESS ?? (isLocal ? `${host}/outside` : ''),

  consentLocation: process.env.EXPO_PUBLIC_CONSENT_LOCATION || host,
  consentApplicationIdAndroid:
    process.env.EXPO_PUBLIC_CONSENT_APPLICATION_ID_ANDROID || '7f6e5d4c-3b2a-4190-a8b7-c6d5e4f3a2b1',
  consentApplicationIdIos:
    process.env.EXPO_PUBLIC_CONSENT_APPLICATION_ID_IOS || '1a2b3c4d-5e6f-4a7b-8c9d-0e1f2a3b4c5d',

  featureFlagMobileKey: key(process.env.EXPO_PUBLIC_FEATURE_FLAG_MOBILE_KEY),
  featureFlagContextKey: process.env.EXPO_PUBLIC_FEATURE_FLAG_CONTEXT_KEY || '5f0e1d2c3b4a59687f8e9d0c',

  customerMessagingSiteId: process.env.EXPO_PUBLIC_CUSTOMER_MESSAGING_SITE_ID || '9e8f7a6b5c4d3e2f1a0b',
  customerMessagingApiKey: key(process.env.EXPO_PUBLIC_CUSTOMER_MESSAGING_API_KEY),

  bugReporterToken: key(process.env.EXPO_PUBLIC_BUG_REPORTER_TOKEN),

  supportChatApplicationId: key(process.env.EXPO_PUBLIC_SUPPORT_CHAT_APPLICATION_ID),
  supportChatClientId: key(process.env.EXPO_PUBLIC_SUPPORT_CHAT_CLIENT_ID),
  supportChatAddress: process.env.EXPO_PUBLIC_SUPPORT_CHAT_ADDRESS || host,

  /** Where the embedded player of videos comes from. */
  videoHost: outsideHost(process.env.EXPO_PUBLIC_VIDEO_HOST, 'video', 'https://www.youtube.com'),

  lastFMHost: outsideHost(process.env.EXPO_PUBLIC_LASTFM_HOST, 'lastfm', 'https://www.last.fm'),
  lastFMApiHost: outsideHost(
    process.env.EXPO_PUBLIC_LASTFM_API_HOST,
    'lastfm',
    'https://ws.audioscrobbler.com',
  ),
  lastFMApiKey: encodedKey(process.env.EXPO_PUBLIC_LASTFM_API_KEY),
  lastFMSharedSecret: encodedKey(process.env.EXPO_PUBLIC_LASTFM_SHARED_SECRET),

  /** The number of the app's own page in the App Store. */
  appStoreNumber: process.env.EXPO_PUBLIC_APP_STORE_NUMBER || '0000000000',
}
