import { linePositions } from './linePositions'

test('lines lie below each other, and every offset finds its line', () => {
  // A header, two rows, a header, three rows.
  const { offsetOf, lineAt, height } = linePositions(7, [0, 3], { header: 50, row: 130 })

  expect([0, 1, 2, 3, 4, 5, 6].map(offsetOf)).toEqual([0, 50, 180, 310, 360, 490, 620])
  expect(height).toBe(750)
  expect([-20, 0, 49, 50, 309, 310, 749, 9000].map(lineAt)).toEqual([0, 0, 0, 1, 2, 3, 6, 6])
})

test('short rows take less room', () => {
  const { offsetOf, kindOf, lineAt } = linePositions(5, [0], { header: 50, row: 170, shortRow: 120 }, [1, 3])

  expect([0, 1, 2, 3, 4].map(kindOf)).toEqual(['header', 'shortRow', 'row', 'shortRow', 'row'])
  expect([1, 2, 3, 4, 5].map(offsetOf)).toEqual([50, 170, 340, 460, 630])
  expect([459, 460].map(lineAt)).toEqual([3, 4])
})
