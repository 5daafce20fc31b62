// Comes before the walk's local service, whose sample world counts its dates from now: it is to be the same on any day.
import { mock } from 'node:test'

mock.timers.enable({ apis: ['Date'], now: Number(process.env.NOW) })

// Also when the walk is broken off.
process.stdin.on('end', process.exit).resume()
