import { useState } from 'react'
import { Pressable, View } from 'react-native'
import { allowSecondTap, dropSecondTap, takesTap } from './secondTap'

/** A view as the phone's side of React Native holds it. */
type Native = { handle: { memoizedProps: { testID?: string } }; children: Native[] }
type Dispatch = (handle: unknown, type: string, event: object) => void

jest.mock('react-native/src/private/webapis/dom/nodes/specs/NativeDOM', () => ({
  __esModule: true,
  default: { linkRootNode: () => ({}), measure() {} },
}))

/** Draws with the renderer of the phones, which decides who gets a touch. That of other tests knows no touches. */
function draw(element: React.ReactElement) {
  let views: Native[] = []
  let dispatch: Dispatch = () => {}
  const clone = (view: Native, children = view.children) => ({ ...view, children })
  Object.assign(Reflect.get(globalThis, 'nativeFabricUIManager'), {
    registerEventHandler: (handler: Dispatch) => (dispatch = handler),
    createNode: (_tag: number, _name: string, _root: number, _props: object, handle: Native['handle']) => ({
      handle,
      children: [],
    }),
    cloneNode: (view: Native) => clone(view),
    cloneNodeWithNewProps: (view: Native) => clone(view),
    cloneNodeWithNewChildren: (view: Native, children: Native[] = []) => clone(view, children),
    cloneNodeWithNewChildrenAndProps: (view: Native, children: Native[]) => clone(view, children),
    appendChild: (view: Native, child: Native) => view.children.push(child),
    createChildSet: () => [],
    appendChildToSet: (set: Native[], view: Native) => set.push(view),
    completeRoot: (_root: number, set: Native[]) => (views = set),
    setIsJSResponder() {},
    unstable_getCurrentEventPriority: () => 0,
  })
  const { register } = require('react-native/Libraries/Renderer/shims/ReactNativeViewConfigRegistry')
  const phasedRegistrationNames = { bubbled: 'onTouch', captured: 'onTouchCapture' }
  const bubblingEventTypes = {
    topTouchStart: { phasedRegistrationNames },
    topTouchEnd: { phasedRegistrationNames },
  }
  register('View', () => ({ uiViewClassName: 'View', validAttributes: {}, bubblingEventTypes }))
  require('react-native/Libraries/Renderer/implementations/ReactFabric-dev').render(element, 1)

  const find = (testID: string, among = views): Native | undefined =>
    among.find(({ handle }) => handle.memoizedProps.testID === testID) ??
    among.map(({ children }) => find(testID, children)).find(Boolean)

  /** Taps the view after so many milliseconds. */
  return async function tap(testID: string, after: number) {
    jest.advanceTimersByTime(after)
    const touch = { identifier: 0, pageX: 100, pageY: 700, timestamp: Date.now(), target: 1 }
    const { handle } = find(testID)!
    dispatch(handle, 'topTouchStart', { ...touch, touches: [touch], changedTouches: [touch] })
    dispatch(handle, 'topTouchEnd', { ...touch, touches: [], changedTouches: [touch] })
    await Promise.resolve()
  }
}

function Screen({ onPress }: { onPress: (name: string) => void }) {
  const [count, setCount] = useState(0)
  const [rows, setRows] = useState(['first', 'second', 'third', 'fourth'])
  const countUp = () => {
    onPress('star')
    setCount(count + 1)
  }
  return (
    <View onStartShouldSetResponderCapture={takesTap}>
      <Pressable onPress={countUp}>
        <View key={count} testID="star" />
      </Pressable>
      {rows.map((row) => (
        <Pressable
          key={row}
          onPress={() => {
            onPress(row)
            setRows(rows.filter((other) => other !== row))
          }}
        >
          <View testID="top row" />
        </Pressable>
      ))}
    </View>
  )
}

test('a hurried finger reaches only what it has met before', async () => {
  jest.useFakeTimers()
  const onPress = jest.fn()
  const tap = draw(<Screen onPress={onPress} />)
  const reached = () => onPress.mock.calls.splice(0).flat()

  for (const after of [0, 200, 200]) await tap('star', after)
  expect(reached()).toEqual(['star', 'star', 'star'])

  for (const after of [1000, 200, 400, 400, 500]) await tap('top row', after)
  expect(reached()).toEqual(['first', 'second'])

  await tap('star', 1000)
  dropSecondTap(1000)
  for (const after of [900, 400, 500]) await tap('star', after)
  expect(reached()).toEqual(['star', 'star'])

  allowSecondTap()
  dropSecondTap()
  await tap('top row', 100)
  expect(reached()).toEqual(['third'])
})
