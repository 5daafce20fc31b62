import { metricAttributes } from './requestMetric'

test('only ids, fixed choices and named numbers of a body are measured', () => {
  const order = {
    seller_uid: 12,
    payment_method: 'PayPal',
    instructions: 'Ring at Smith',
    rating: 4,
  }
  expect(metricAttributes(order)).toEqual({ seller_uid: '12', payment_method: '"PayPal"', rating: '4' })
  expect(
    metricAttributes({ address: { street: 'Elm Street' }, phone: 6175550123, recipient: 'nora' }),
  ).toEqual({})
})

test('what does not fit into four attributes travels in a fifth', () => {
  expect(metricAttributes({ a_id: 1, b_id: 2, c_id: 3, d_id: 4, e_id: 5, f_id: 6 })).toEqual({
    a_id: '1',
    b_id: '2',
    c_id: '3',
    d_id: '4',
    aggregatedData: '{"e_id":"5","f_id":"6"}',
  })
})
