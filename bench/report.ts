/** Prints a measurement beside its limit. One that is beyond it fails the benchmark. */
export function report(name: string, value: number, limit: number, unit = 'ms') {
  const isMet = value <= limit
  if (!isMet) process.exitCode = 1
  const round = (number: number) => Number(number.toFixed(number < 10 ? 2 : 0))
  console.log(`${isMet ? 'ok      ' : 'TOO MUCH'} ${name}: ${round(value)} ${unit} (at most ${round(limit)})`)
}
