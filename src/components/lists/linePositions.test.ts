import { linePositions } from './linePositions'

test('lines lie below each other, and every offset finds its line', () => {
  // A header, two rows, a header, three rows.
  const { offsetOf, lineAt, height } = linePositions(7, [0, 3], { header: 50, row: 130 })

  expect([0, 1, 2, 3, 4, 5, 6].map(offsetOf)).toEqual([0, 50, 180, 310, 360, 490, 620])
  expect(height).toBe(750)
  expect([-20, 0, 49, 50, 309, 310, 749, 9000].map(lineAt)).toEqual([0, 0, 0, 1, 2, 3, 6, 6])
})
