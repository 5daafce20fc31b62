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

// Resetting the modules empties the app's own stores too, as a new install does.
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
  // A removal looks under the newest ids, as the next start does.
  await store.remove('credentials')
  await store.remove('music')
  expect([...mockKeychain.values()]).toEqual(['ann'])
})
