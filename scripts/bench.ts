// Runs all benchmarks, one after the other, so that none disturbs another. Other work on the machine can make any limit
// fail by chance, so a benchmark that has missed one is run once more, and only limits that it misses twice count.
import { globSync } from 'node:fs'
import { run } from './run.ts'

/** Gives the limits that a benchmark has missed, and its own name when it has failed. */
async function measure(file: string) {
  console.log(`\n${file}`)
  const { ok, output } = await run('node', [file])
  console.log(output.trimEnd())
  const missed = [...output.matchAll(/^TOO MUCH (.*):/gm)].map(([, limit = '']) => limit)
  return ok ? missed : [...missed, file]
}

const missedTwice: string[] = []
for (const file of globSync('bench/*.bench.ts').sort()) {
  const first = await measure(file)
  const second = first.length > 0 ? await measure(file) : []
  // A run that has failed may not have got as far as checking a limit, which then counts as missed.
  const misses = (missed: string[], limit: string) => missed.includes(limit) || missed.includes(file)
  const all = [...new Set([...first, ...second])]
  missedTwice.push(...all.filter((limit) => misses(first, limit) && misses(second, limit)))
}
if (missedTwice.length > 0) console.log(`\nMissed twice:\n${missedTwice.join('\n')}`)
process.exit(missedTwice.length > 0 ? 1 : 0)
