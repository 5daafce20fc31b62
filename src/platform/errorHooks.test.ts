import { errorHooks } from './errorHooks'

test.each([
  ['a release', false, 0],
  ['development', true, 1],
])('in %s an uncaught error is reported; only a developer gets the system’s handling', (_, isDev, calls) => {
  const [system, report] = [jest.fn(), jest.fn()]
  const before = { __DEV__, ErrorUtils }
  let handle: (error: unknown, isFatal?: boolean) => void = system
  Object.assign(globalThis, {
    __DEV__: isDev,
    ErrorUtils: {
      getGlobalHandler: () => handle,
      setGlobalHandler: (next: typeof handle) => (handle = next),
    },
  })

  errorHooks.onScriptError(report)
  handle('failure', true)
  Object.assign(globalThis, before)

  expect(report).toHaveBeenCalledWith('failure')
  expect(system).toHaveBeenCalledTimes(calls)
})
