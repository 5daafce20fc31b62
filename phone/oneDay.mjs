// Loaded before the walk's local service. The dates of its sample world depend on the current time, which is fixed here, so
// that the world is the same on any day.
import { mock } from 'node:test'

mock.timers.enable({ apis: ['Date'], now: Number(process.env.NOW) })

// Ends with the walk, even if that is interrupted.
process.stdin.on('end', process.exit).resume()
