// Runs every benchmark, one after the other, so that none disturbs another.
import { globSync } from 'node:fs'
import { run } from './run.ts'

let failed = 0
for (const file of globSync('bench/*.bench.ts').sort()) {
  console.log(`\n${file}`)
  const { ok, output } = await run('node', [file])
  console.log(output.trimEnd())
  if (!ok) failed++
}
process.exit(failed ? 1 : 0)
