import { restingPlace } from './restingPlace'

test.each([
  [
    { x: 176, y: 300 },
    { x: 8, y: 300 },
  ],
  [
    { x: 177, y: -20 },
    { x: 346, y: 8 },
  ],
  [
    { x: 390, y: 790 },
    { x: 346, y: 746 },
  ],
])('let go at %j, the button comes to rest at %j', (released, rest) => {
  expect(restingPlace(released, { width: 400, height: 800 })).toEqual(rest)
})
