/** Prints a measurement beside its limit, which `scripts/bench.ts` knows by its name: keep that the same in each run. */
export function report(name: string, value: number, limit: number, unit = 'ms') {
  const round = (number: number) => Number(number.toFixed(number < 10 ? 2 : 0))
  console.log(
    `${value <= limit ? 'ok      ' : 'TOO MUCH'} ${name}: ${round(value)} ${unit} (at most ${round(limit)})`,
  )
}
