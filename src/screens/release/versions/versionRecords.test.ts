import { inOrderOf } from './versionRecords'

type Releases = Parameters<typeof inOrderOf>[1]

test('the records follow the order of the ids, and one that is missing leaves no gap', () => {
  const releases = [{ vellomiId: 1 }, null, { vellomiId: 3 }] as Releases
  expect(inOrderOf([3, 2, 1], releases).map(({ vellomiId }) => vellomiId)).toEqual([3, 1])
})
