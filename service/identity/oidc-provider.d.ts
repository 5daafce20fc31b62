// The package brings no types; these cover what the identity service uses of it.
declare module 'oidc-provider' {
  import type { IncomingMessage, ServerResponse } from 'node:http'

  export class Grant {
    constructor(fields: { clientId: string; accountId: string })
    addOIDCScope(scopes: string): void
    save(): Promise<string>
  }

  export type Context = {
    req: IncomingMessage
    body: unknown
    type: string
    oidc?: { body?: Record<string, unknown> }
  }

  export type Account = { accountId: string; claims(): Record<string, unknown> & { sub: string } }

  export type Interaction = { uid: string; params: Record<string, unknown>; prompt: { name: string } }

  export type Configuration = {
    adapter: unknown
    clients: Record<string, unknown>[]
    jwks: { keys: object[] }
    clientBasedCORS?: () => boolean
    cookies: { keys: string[] }
    claims: Record<string, string[]>
    conformIdTokenClaims: boolean
    extraParams: string[]
    features: Record<string, { enabled: boolean }>
    interactions: { url(context: Context, interaction: Interaction): string }
    ttl: Record<string, number>
    findAccount(context: Context, id: string): Account | undefined
    issueRefreshToken(): Promise<boolean>
    rotateRefreshToken: boolean
    expiresWithSession(): Promise<boolean>
    renderError(context: Context, output: Record<string, string>, error: Error): void
  }

  export default class Provider {
    constructor(issuer: string, configuration: Configuration)
    callback(): (request: IncomingMessage, response: ServerResponse) => Promise<void>
    use(middleware: (context: Context, next: () => Promise<void>) => Promise<void>): void
    interactionDetails(request: IncomingMessage, response: ServerResponse): Promise<Interaction>
    interactionFinished(
      request: IncomingMessage,
      response: ServerResponse,
      result: { login: { accountId: string }; consent: { grantId: string } },
    ): Promise<void>
    Grant: typeof Grant
    AccessToken: { find(value: string): Promise<{ accountId: string } | undefined> }
  }
}
