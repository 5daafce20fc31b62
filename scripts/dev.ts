// The app with fast refresh: the local service answers and hands all else on to the bundler.
import { runInFront } from './run.ts'

runInFront('expo', ['start', '--web', '--port', '8081'], { BROWSER: 'none' })
process.argv.push('--dev')
await import('../service/main.ts')
