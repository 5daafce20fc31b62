import { spawn, type StdioOptions } from 'node:child_process'

// The Expo tools otherwise ask their maker's servers, also where there is no network.
Object.assign(process.env, { EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1' })

export type Result = { ok: boolean; output: string }

/** Runs a command to its end and gives what it printed. */
export function run(command: string, args: string[]): Promise<Result> {
  return new Promise((resolve) => {
    const child = spawn(command, args, { stdio: ['ignore', 'pipe', 'pipe'] })
    const output: Buffer[] = []
    child.stdout.on('data', (data: Buffer) => output.push(data))
    child.stderr.on('data', (data: Buffer) => output.push(data))
    child.on('error', (error) => resolve({ ok: false, output: String(error) }))
    child.on('close', (code) => resolve({ ok: code === 0, output: Buffer.concat(output).toString() }))
  })
}

/** Starts a command that shares this terminal, and ends when it ends. */
export function runInFront(command: string, args: string[], stdio: StdioOptions = 'inherit') {
  const child = spawn(command, args, { stdio })
  child.on('close', (code) => process.exit(code ?? 1))
  return child
}
