import { act, renderHook } from '@testing-library/react-native'
import { useSyncManager } from './useSyncManager'

test('jobs run one after another, and a key that runs or waits is taken once', () => {
  const { result } = renderHook(useSyncManager)
  const started: [key: string, done: () => void][] = []
  const request = (key: string) =>
    act(() => result.current.requestSync({ key, syncFn: (done) => started.push([key, done]) }))
  const finish = (job: number) => act(() => started[job]?.[1]())
  const startedKeys = () => started.map(([key]) => key)

  request('COLLECTION')
  request('WANTLIST')
  request('COLLECTION')
  request('WANTLIST')
  expect(startedKeys()).toEqual(['COLLECTION'])
  expect(result.current.currentSyncOperation).toBe('COLLECTION')

  finish(0)
  finish(0)
  expect(startedKeys()).toEqual(['COLLECTION', 'WANTLIST'])
  request('COLLECTION')
  expect(result.current.currentSyncOperation).toBe('WANTLIST')

  finish(1)
  finish(2)
  expect(startedKeys()).toEqual(['COLLECTION', 'WANTLIST', 'COLLECTION'])
  expect(result.current.currentSyncOperation).toBeNull()
})
