export type OutsideCall = { service: string; operation: string; arguments: unknown; at: string }

export type OutsideConfig = {
  version: number
  values: Record<string, string>
  flags: Record<string, boolean>
}

const LIMIT = 50_000

/** What the outside services were told, and the values and flags that they give. */
export function createOutsideState() {
  let calls: OutsideCall[] = []
  // Without a value or flag the app keeps to its defaults.
  let config: OutsideConfig = { version: 1, values: {}, flags: {} }
  // Last.fm's approvals: a token is good for one session, a session key until it is withdrawn.
  const lastFM = { tokens: new Set<string>(), sessionKeys: new Set<string>() }
  return {
    lastFM,
    calls: () => calls,
    addCalls: (more: OutsideCall[]) => void (calls = [...calls, ...more].slice(-LIMIT)),
    config: () => config,
    setConfig(values: Record<string, string>, flags: Record<string, boolean>) {
      config = {
        version: config.version + 1,
        values: { ...config.values, ...values },
        flags: { ...config.flags, ...flags },
      }
    },
    reset() {
      calls = []
      lastFM.tokens.clear()
      lastFM.sessionKeys.clear()
      config = { version: config.version + 1, values: {}, flags: {} }
    },
  }
}

export type OutsideState = ReturnType<typeof createOutsideState>
