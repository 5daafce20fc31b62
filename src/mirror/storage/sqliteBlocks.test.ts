import { sqliteBlocks } from './sqliteBlocks'

test('a read that Android has lost among many is made again', async () => {
  const getAllAsync = jest.fn().mockResolvedValue([{ text: 'block' }])
  const store = await sqliteBlocks({ execAsync: async () => {}, runAsync: async () => {}, getAllAsync })
  getAllAsync.mockRejectedValueOnce(new Error('Cannot use shared object that was already released'))
  await expect(store.read('key')).resolves.toBe('block')
})
