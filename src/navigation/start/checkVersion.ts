/** Whether a version such as "2.10.0.5000" is at least as new as the oldest accepted one. */
export function checkVersion(current: string, latest = '0'): boolean {
  if (!current || !latest) return true
  const [ours, theirs] = [current, latest].map((version) =>
    version.split('.').map((piece) => Number(piece) || 0),
  )
  for (let i = 0; i < Math.max(ours!.length, theirs!.length); i++) {
    const difference = (ours![i] ?? 0) - (theirs![i] ?? 0)
    if (difference) return difference > 0
  }
  return true
}
