import { generateKeyPairSync, randomBytes } from 'node:crypto'
import type { IncomingMessage, ServerResponse } from 'node:http'
import Provider from 'oidc-provider'
import { addUser, findUser } from '../world/community.ts'
import type { User, World } from '../world/types.ts'
import { hashPassword, isPassword } from './passwords.ts'
import { drawProblemPage, drawSignInPage } from './signInPage.ts'
import type { SignInPage } from './signInPage.ts'
import { createTokenStore } from './tokenStore.ts'

const CLIENT_ID = 'vellomi-app'
const MOUNT = '/identity'
const PAGES = `${MOUNT}/sign-in/`

const HOUR = 3600
const DAY = 24 * HOUR

export type IdentityOptions = {
  world: World
  /** "http://localhost:8080". */
  origin: string
  /** Seconds that an access token is good for. */
  tokenLifetime?: number
  /** Keeps the tokens, so that a restart of the service signs nobody out. */
  tokenFile?: string
}

/** OpenID Connect for the users of the world, with its own pages for sign-in and sign-up. */
export function createIdentityService({ world, origin, tokenLifetime = HOUR, tokenFile }: IdentityOptions) {
  const { port } = new URL(origin)
  // The app reads the user's name from a claim that begins with the address by which it reaches the service. An Android
  // emulator uses another address.
  const nameClaims = [origin, `http://127.0.0.1:${port}`, `http://10.0.2.2:${port}`].map(
    (host) => `${host}/username`,
  )
  const provider = new Provider(`${origin}${MOUNT}`, {
    adapter: createTokenStore(tokenFile),
    clients: [
      {
        client_id: CLIENT_ID,
        application_type: 'native',
        token_endpoint_auth_method: 'none',
        grant_types: ['authorization_code', 'refresh_token'],
        response_types: ['code'],
        redirect_uris: [
          `http://localhost:${port}/signed-in`,
          `http://127.0.0.1:${port}/signed-in`,
          'dozavovive://signed-in',
        ],
      },
    ],
    jwks: {
      keys: [generateKeyPairSync('rsa', { modulusLength: 2048 }).privateKey.export({ format: 'jwk' })],
    },
    clientBasedCORS: () => true,
    cookies: { keys: [randomBytes(24).toString('hex')] },
    claims: {
      openid: ['sub'],
      profile: ['name', 'nickname', 'preferred_username', ...nameClaims],
    },
    conformIdTokenClaims: false,
    extraParams: ['screen_hint', 'audience', 'register', 'appVersion', 'buildNumber'],
    features: { devInteractions: { enabled: false } },
    interactions: { url: (_context, { uid }) => `${PAGES}${uid}` },
    ttl: {
      AccessToken: tokenLifetime,
      AuthorizationCode: 60,
      Grant: 60 * DAY,
      IdToken: HOUR,
      Interaction: HOUR,
      RefreshToken: 60 * DAY,
      Session: 14 * DAY,
    },
    findAccount(_context, id) {
      const user = findUser(world, id)
      if (!user) return undefined
      return {
        accountId: id,
        claims: () => ({
          sub: id,
          name: user.realName || user.username,
          nickname: user.username,
          preferred_username: user.username,
          ...Object.fromEntries(nameClaims.map((claim) => [claim, user.username])),
        }),
      }
    },
    // The app asks for offline access together with a fresh login, which the provider would drop.
    issueRefreshToken: async () => true,
    // A phone that lost the reply to a renewal has only the token it had before.
    rotateRefreshToken: false,
    expiresWithSession: async () => false,
    renderError(context, { error_description: description = '', error = '' }) {
      context.type = 'html'
      context.body = drawProblemPage(description || error)
    },
  })

  const bodies = new WeakMap<IncomingMessage, unknown>()
  provider.use(async (context, next) => {
    await next()
    bodies.set(context.req, context.oidc?.body)
  })
  const answer = provider.callback()

  const signIn = async (form: URLSearchParams): Promise<User | SignInPage> => {
    const username = form.get('username')?.trim() ?? ''
    const user = findUser(world, username)
    if (user && (await isPassword(user, form.get('password') ?? ''))) return user
    return { view: 'sign-in', username, error: 'Wrong username or password.' }
  }

  const signUp = async (form: URLSearchParams): Promise<User | SignInPage> => {
    const username = form.get('username')?.trim() ?? ''
    const email = form.get('email')?.trim() ?? ''
    const password = form.get('password') ?? ''
    const problem = (error: string): SignInPage => ({ view: 'sign-up', username, email, error })
    if (!/^[\w.-]{3,30}$/.test(username)) {
      return problem('A username must have 3 to 30 letters, digits, periods, hyphens or underscores.')
    }
    if (findUser(world, username)) return problem('This username is taken.')
    if (!/^\S+@\S+\.\S+$/.test(email)) return problem('Enter an email address.')
    if (password.length < 8) return problem('Choose a password with at least 8 characters.')
    return addUser(world, { username, email, passwordHash: await hashPassword(password) })
  }

  const sendPage = (response: ServerResponse, status: number, page: string) =>
    response
      .writeHead(status, { 'Content-Type': 'text/html; charset=utf-8', 'Cache-Control': 'no-store' })
      .end(page)

  const answerPage = async (request: IncomingMessage, response: ServerResponse, query: URLSearchParams) => {
    let interaction
    try {
      interaction = await provider.interactionDetails(request, response)
    } catch {
      sendPage(
        response,
        400,
        drawProblemPage('This sign-in has expired. Go back to the app and start again.'),
      )
      return
    }
    if (request.method !== 'POST') {
      const wanted =
        query.get('view') ?? (interaction.params['screen_hint'] === 'signup' ? 'sign-up' : 'sign-in')
      sendPage(response, 200, drawSignInPage({ view: wanted === 'sign-up' ? 'sign-up' : 'sign-in' }))
      return
    }
    const form = await readForm(request)
    const result = await (form.get('view') === 'sign-up' ? signUp(form) : signIn(form))
    if ('view' in result) sendPage(response, 422, drawSignInPage(result))
    else {
      const accountId = result.username.toLowerCase()
      // The app is the service's own, so the sign-in counts as consent.
      const grant = new provider.Grant({ clientId: CLIENT_ID, accountId })
      grant.addOIDCScope('openid profile offline_access')
      const consent = { grantId: await grant.save() }
      await provider.interactionFinished(request, response, { login: { accountId }, consent })
    }
  }

  return {
    /** Answers every path below "/identity". */
    async handle(request: IncomingMessage, response: ServerResponse) {
      const { pathname, searchParams } = new URL(request.url ?? '/', origin)
      if (pathname.startsWith(PAGES)) {
        await answerPage(request, response, searchParams)
        return
      }
      const { url } = request
      Object.assign(request, { originalUrl: url, url: url?.slice(MOUNT.length) || '/' })
      await answer(request, response)
    },

    /** The form of a request that the provider has read. */
    bodyOf: (request: IncomingMessage) => bodies.get(request),

    /** The owner of an "Authorization" header's token; undefined when the token is unknown or expired. */
    async userOf(authorization: string): Promise<User | undefined> {
      const [, token = ''] = /^Bearer\s+(\S+)$/i.exec(authorization) ?? []
      const known = token ? await provider.AccessToken.find(token) : undefined
      return known && findUser(world, known.accountId)
    },
  }
}

const FORM_LIMIT = 10_000

async function readForm(request: IncomingMessage) {
  let text = ''
  for await (const chunk of request) if (text.length < FORM_LIMIT) text += String(chunk)
  return new URLSearchParams(text)
}
