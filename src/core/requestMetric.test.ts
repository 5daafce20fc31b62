import { metricAttributes } from './requestMetric'

test('only ids, numbers and fixed choices of a body are measured', () => {
  const order = {
    seller_uid: 12,
    payment_method: 'PayPal',
    instructions: 'Ring at Smith',
    shipping_method: 0,
  }
  expect(metricAttributes(order)).toEqual({ seller_uid: '12', payment_method: '"PayPal"' })
  expect(metricAttributes({ address: { street: 'Elm Street' }, phone: '555', recipient: 'nora' })).toEqual({})
})

test('what does not fit into four attributes travels in a fifth', () => {
  expect(metricAttributes({ a: 1, b: 2, c: 3, d: 4, e: 5, f: 6 })).toEqual({
    a: '1',
    b: '2',
    c: '3',
    d: '4',
    aggregatedData: '{"e":"5","f":"6"}',
  })
})
