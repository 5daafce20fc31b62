import { mkdirSync, readFileSync, writeFileSync } from 'node:fs'
import { dirname } from 'node:path'

type Payload = { grantId?: string; uid?: string; consumed?: number }
type Entry = { payload: Payload; expiresAt: number }

/** Holds what the provider issues. With a file it is still there after a restart. */
export function createTokenStore(file?: string) {
  const entries = new Map<string, Entry>(file ? readEntries(file) : [])

  const save = () => {
    for (const [key, { expiresAt }] of entries) if (expiresAt <= Date.now()) entries.delete(key)
    if (!file) return
    mkdirSync(dirname(file), { recursive: true })
    writeFileSync(file, JSON.stringify([...entries]), { mode: 0o600 })
  }
  const live = (entry?: Entry) => (entry && entry.expiresAt > Date.now() ? entry.payload : undefined)

  return (model: string) => {
    const keyOf = (id: string) => `${model}:${id}`
    return {
      async upsert(id: string, payload: Payload, seconds: number) {
        entries.set(keyOf(id), { payload, expiresAt: Date.now() + seconds * 1000 })
        save()
      },
      find: async (id: string) => live(entries.get(keyOf(id))),
      findByUid: async (uid: string) =>
        live(
          [...entries].find(([key, { payload }]) => key.startsWith(keyOf('')) && payload.uid === uid)?.[1],
        ),
      async consume(id: string) {
        const payload = live(entries.get(keyOf(id)))
        if (payload) payload.consumed = Math.floor(Date.now() / 1000)
        save()
      },
      async destroy(id: string) {
        entries.delete(keyOf(id))
        save()
      },
      async revokeByGrantId(grantId: string) {
        for (const [key, { payload }] of entries) if (payload.grantId === grantId) entries.delete(key)
        save()
      },
    }
  }
}

function readEntries(file: string): [string, Entry][] {
  try {
    return JSON.parse(readFileSync(file, 'utf8'))
  } catch {
    return []
  }
}
