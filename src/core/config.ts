import { device } from '@/platform/device'
import { createIdentityClient, type AuthorizeOptions, type AuthorizeParameters } from '@/platform/identity'
import { settings } from '@/platform/settings'
import { authRedirect } from './authRedirect'

/** Under these ids the app registers with the monitoring services. */
export const config = { projectId: 'vellomi-mobile', appId: 'com.vellomi.app' }

export const identityClient = createIdentityClient({
  issuer: settings.identityIssuer,
  clientId: device.platform === 'ios' ? settings.identityClientIdIos : settings.identityClientId,
  maxRetries: 2,
})

export const AUTH_REDIRECT_URL = authRedirect.url
// The refresh token comes with offline access.
export const AUTH_SCOPE = 'openid profile offline_access'
export const AUTH_AUDIENCE = `${new URL(settings.identityIssuer).origin}/api/v2`
export const AUTH_OPTIONS: AuthorizeOptions = { ephemeralSession: true, customScheme: authRedirect.scheme }

export const buildAuthorizeParams = (extraParameters: Record<string, string> = {}): AuthorizeParameters => ({
  redirectUrl: AUTH_REDIRECT_URL,
  scope: AUTH_SCOPE,
  audience: AUTH_AUDIENCE,
  additionalParameters: {
    register: '1',
    prompt: 'login',
    appVersion: device.version,
    buildNumber: device.buildNumber,
    ...extraParameters,
  },
})
