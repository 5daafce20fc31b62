import { checkIsFoundRoute, collectionLandingRoute, discoveryLandingRoue } from './constantsIndex'

test('the return routes go to the first scanner alone, in a copy of the tree', () => {
  const [first, second] = checkIsFoundRoute(
    [...discoveryLandingRoue, ...collectionLandingRoute],
    collectionLandingRoute,
  )
  expect(first?.routes?.map(({ params }) => params?.routes)).toEqual([
    undefined,
    collectionLandingRoute,
    undefined,
  ])
  expect(second).toBe(collectionLandingRoute[0])
  expect(discoveryLandingRoue[0]?.routes?.[1]?.params).toBeUndefined()
})
