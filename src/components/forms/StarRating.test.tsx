import { fireEvent, render, screen } from '@testing-library/react-native'
import { StarRating } from './StarRating'

const row = () => screen.getByLabelText(/stars selected/)
const tap = (star: number) =>
  fireEvent.press(screen.getByTestId(`star-${star}`, { includeHiddenElements: true }))

test.each([
  [5, 5],
  [4, 4],
  [3, 0],
  [2, 0],
])('a tap on star %i of a rating of 3 gives %i', (star, value) => {
  const selectedStar = jest.fn()
  render(<StarRating rating={3} selectedStar={selectedStar} />)
  tap(star)
  expect(selectedStar).toHaveBeenCalledWith(value)
})

test.each([
  [4.5, 'increment', 5],
  [0, 'increment', 1],
  [5, 'increment', undefined],
  [1, 'decrement', undefined],
])('from %d, the action %s gives %s', (rating, actionName, value) => {
  const selectedStar = jest.fn()
  render(<StarRating rating={rating} selectedStar={selectedStar} />)
  fireEvent(row(), 'accessibilityAction', { nativeEvent: { actionName } })
  expect(selectedStar.mock.calls).toEqual(value === undefined ? [] : [[value]])
})

test('a new rating replaces what the user chose', () => {
  const setSelectStarValue = jest.fn()
  const { rerender } = render(<StarRating rating={2} setSelectStarValue={setSelectStarValue} />)
  tap(3)
  rerender(<StarRating rating={4} setSelectStarValue={setSelectStarValue} />)
  expect(setSelectStarValue).toHaveBeenLastCalledWith(4)
  expect(row()).toHaveProp('accessibilityLabel', '4 out of 5 stars selected')
})

test('a read-only row speaks its value and offers no actions', () => {
  render(<StarRating rating={3.5} readOnly />)
  expect(screen.getByLabelText('3.5 out of 5 star rating').props.accessibilityActions).toBeUndefined()
})
