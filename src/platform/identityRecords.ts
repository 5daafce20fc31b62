import { z } from 'zod'

export const credentialsRecord = z.object({
  accessToken: z.string(),
  tokenType: z.string(),
  /** Seconds since the epoch. */
  expiresAt: z.number(),
  idToken: z.string().optional(),
  refreshToken: z.string().optional(),
  scope: z.string().optional(),
})

export type Credentials = z.infer<typeof credentialsRecord>

/** What the identity service answers. */
export const discoveryRecord = z.object({ authorization_endpoint: z.string(), token_endpoint: z.string() })
export const tokenRecord = z.object({
  access_token: z.string(),
  token_type: z.string(),
  expires_in: z.number(),
  id_token: z.string().optional(),
  refresh_token: z.string().optional(),
  scope: z.string().optional(),
})
export const refusalRecord = z.object({ error: z.string(), error_description: z.string().optional() })
