/** The REST path of a release, given its id, its path or its address. Other references come back unchanged. */
export function formatReleaseDeepLink(reference: string): string {
  const trimmed = reference.trim()
  if (trimmed.startsWith('/releases/')) return trimmed
  const id = /^\/?(\d+)$/.exec(trimmed)?.[1] ?? /releases\/?(\d+)/.exec(trimmed)?.[1]
  return id ? `/releases/${id}` : reference
}
