type Options = { keychainService: string }

const mockKeychain = new Map<string, string>()
let mockDamaged = ''
const mockEntry = (key: string, { keychainService }: Options) => `${keychainService} ${key}`
jest.mock('expo-secure-store', () => ({
  getItemAsync: async (key: string, options: Options) => mockKeychain.get(mockEntry(key, options)) ?? null,
  setItemAsync: async (key: string, secret: string, options: Options) => {
    if (options.keychainService === mockDamaged) throw new Error('Could not encrypt the value.')
    mockKeychain.set(mockEntry(key, options), secret)
  },
  deleteItemAsync: async (key: string, options: Options) => void mockKeychain.delete(mockEntry(key, options)),
}))

// With the modules, the app's own stores start anew.
const install = () => {
  jest.resetModules()
  return jest.requireActual<typeof import('./secureStore')>('./secureStore').secureStore
}

beforeEach(() => mockKeychain.clear())

test('a new install finds none of the secrets that the former one has left in the keychain', async () => {
  const former = install()
  await former.write('credentials', 'ann')
  await former.write('credentials', 'nora')
  expect(mockKeychain.size).toBe(1)
  expect(await install().read('credentials')).toBeNull()
})

test('a key that Android has damaged keeps nobody from signing in, and the other secrets are still found', async () => {
  const store = install()
  await store.write('credentials', 'ann')
  await store.write('music', 'key')
  mockDamaged = [...mockKeychain.keys()][0]!.split(' ')[0]!
  await store.write('credentials', 'nora')
  expect([...mockKeychain.values()]).toEqual(['ann', 'key', 'nora'])
  // Like the next start, a removal looks where the newest are.
  await store.remove('credentials')
  await store.remove('music')
  expect([...mockKeychain.values()]).toEqual(['ann'])
})
