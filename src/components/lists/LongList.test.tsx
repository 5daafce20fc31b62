import { fireEvent, render, screen } from '@testing-library/react-native'
import { Text } from 'react-native'
import { LongList } from './LongList'

test('rows move for a taller row, but not for one that only measures taller by rounding', () => {
  render(
    <LongList
      name="list"
      data={['first', 'second']}
      headers={[]}
      numColumns={1}
      renderItem={(row) => <Text>{row}</Text>}
      refreshing={false}
      onRefresh={() => {}}
    />,
  )
  const topsAfter = (height: number) => {
    fireEvent(screen.getByText('first'), 'layout', { nativeEvent: { layout: { width: 411, height } } })
    return screen.root
      .findAll(({ type, props }) => typeof type === 'string' && props.style?.position === 'absolute')
      .map(({ props }) => props.style.top)
  }

  expect(topsAfter(120)).toEqual([0, 120])
  expect(topsAfter(120.38)).toEqual([0, 120])
  expect(topsAfter(140)).toEqual([0, 140])
})
