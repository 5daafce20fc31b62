import { createHash, randomBytes } from 'node:crypto'

const CLIENT_ID = 'vellomi-app'

export type Tokens = { access_token: string; refresh_token: string; id_token: string }

/** Talks to a started service as the app and a browser do; for tests. */
export function createTestClient(address: string) {
  // Tests read replies freely; a wrong guess shows as a failed assertion.
  type Json = any // oxlint-disable-line typescript/no-explicit-any

  const call = async (method: string, path: string, options: { token?: string; body?: unknown } = {}) => {
    const { token, body } = options
    const reply = await fetch(new URL(path, address), {
      method,
      headers: { 'Content-Type': 'application/json', ...(token && { Authorization: `Bearer ${token}` }) },
      body: body === undefined ? undefined : JSON.stringify(body),
    })
    const text = await reply.text()
    return { status: reply.status, body: (text ? JSON.parse(text) : undefined) as Json }
  }

  /** A browser of its own, with its cookies. It follows redirects as long as they stay in the service. */
  const createBrowser = () => {
    const cookies = new Map<string, string>()
    return async (start: string, form?: Record<string, string>) => {
      let url = new URL(start, address)
      let body = form && new URLSearchParams(form)
      for (;;) {
        const cookie = [...cookies].map(([name, value]) => `${name}=${value}`).join('; ')
        const reply = await fetch(url, {
          method: body ? 'POST' : 'GET',
          body,
          headers: { cookie },
          redirect: 'manual',
        })
        for (const line of reply.headers.getSetCookie()) {
          const [, name = '', value = ''] = /^([^=]+)=([^;]*)/.exec(line) ?? []
          cookies.set(name, value)
        }
        const next = reply.headers.get('location')
        const page = await reply.text()
        if (!next) return { url: url.href, status: reply.status, page }
        url = new URL(next, url)
        body = undefined
        if (url.protocol !== 'http:') return { url: url.href, status: reply.status, page }
      }
    }
  }

  const requestTokens = async (fields: Record<string, string>) => {
    const body = new URLSearchParams({ client_id: CLIENT_ID, ...fields })
    const reply = await fetch(new URL('/identity/token', address), { method: 'POST', body })
    return { status: reply.status, tokens: (await reply.json()) as Tokens }
  }

  /** Opens the sign-in page, with further parameters of the authorization request if need be. */
  const openSignIn = async (parameters: Record<string, string> = {}) => {
    const verifier = randomBytes(32).toString('base64url')
    const request = {
      client_id: CLIENT_ID,
      response_type: 'code',
      redirect_uri: `${address}/signed-in`,
      scope: 'openid profile offline_access',
      prompt: 'login',
      code_challenge: createHash('sha256').update(verifier).digest('base64url'),
      code_challenge_method: 'S256',
      ...parameters,
    }
    const visit = createBrowser()
    const { url, page } = await visit(`/identity/auth?${new URLSearchParams(request)}`)
    return {
      page,
      submit: (form: Record<string, string>) => visit(url, form),
      exchange: (returned: string) =>
        requestTokens({
          grant_type: 'authorization_code',
          code: new URL(returned).searchParams.get('code') ?? '',
          code_verifier: verifier,
          redirect_uri: request.redirect_uri,
        }),
    }
  }

  return {
    call,
    openSignIn,
    requestTokens,
    /** Gives the access token of a sample account. */
    async signIn(username: string): Promise<string> {
      const { submit, exchange } = await openSignIn()
      const { url } = await submit({ username, password: username })
      const { tokens } = await exchange(url)
      return tokens.access_token
    },
  }
}
