// Runs every benchmark, one after the other, so that none disturbs another. What else the machine does costs now this
// limit and now that one, so a benchmark that has missed any is run once more, and only what it misses twice counts.
import { globSync } from 'node:fs'
import { run } from './run.ts'

/** Gives the limits that a benchmark has missed, and its own name when it has failed. */
async function measure(file: string) {
  console.log(`\n${file}`)
  const { ok, output } = await run('node', [file])
  console.log(output.trimEnd())
  const missed = [...output.matchAll(/^TOO MUCH (.*):/gm)].map(([, limit]) => limit)
  return ok ? missed : [...missed, file]
}

const missedTwice: unknown[] = []
for (const file of globSync('bench/*.bench.ts').sort()) {
  const missed = await measure(file)
  const again = missed.length > 0 ? await measure(file) : []
  missedTwice.push(...missed.filter((limit) => again.includes(limit)))
}
if (missedTwice.length > 0) console.log(`\nMissed twice:\n${missedTwice.join('\n')}`)
process.exit(missedTwice.length > 0 ? 1 : 0)
