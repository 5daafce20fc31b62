const mockKeychain = new Map<string, string>()
jest.mock('expo-secure-store', () => ({
  getItemAsync: async (key: string) => mockKeychain.get(key) ?? null,
  setItemAsync: async (key: string, secret: string) => void mockKeychain.set(key, secret),
}))

// With the modules, the app's own stores start anew.
const install = () => {
  jest.resetModules()
  return jest.requireActual<typeof import('./secureStore')>('./secureStore').secureStore
}

test('a new install finds none of the secrets that the former one has left in the keychain', async () => {
  const former = install()
  await former.write('credentials', 'ann')
  await former.write('credentials', 'nora')
  expect(mockKeychain.size).toBe(1)
  expect(await install().read('credentials')).toBeNull()
})
