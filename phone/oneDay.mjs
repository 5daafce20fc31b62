// Comes before the walk's local service, whose sample world counts its dates from now: it is to be the same on any day.
import { mock } from 'node:test'

mock.timers.enable({ apis: ['Date'], now: Number(process.env.NOW) })

let ids = 0
crypto.randomUUID = () => `00000000-0000-4000-8000-${String(++ids).padStart(12, '0')}`

// Also when the walk is broken off.
process.stdin.on('end', process.exit).resume()
