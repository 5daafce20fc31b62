import { useState } from 'react'
import { Pressable, View, type Text } from 'react-native'
import { noteArrival, pressedAt } from './doubleTap'
import { tapGuard } from './tapGuard'

/** A view as the native side of React Native holds it. */
type Native = { handle: { memoizedProps: { testID?: string } }; children: Native[] }
/** The native type of a text. */
const Words = 'RCTText' as unknown as typeof Text
type Dispatch = (handle: unknown, type: string, event: object) => void

jest.mock('react-native/src/private/webapis/dom/nodes/specs/NativeDOM', () => ({
  __esModule: true,
  default: { linkRootNode: () => ({}), measure() {} },
}))

/** Called when a view becomes the responder of a touch, which then scrolls nothing. */
const taken = jest.fn()

/** Renders with the renderer of the phones, which decides which view gets a touch. The one of other tests has no touches. */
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
    setIsJSResponder: (_view: Native, isTaken: boolean) => isTaken && taken(),
    unstable_getCurrentEventPriority: () => 0,
  })
  const { register } = require('react-native/Libraries/Renderer/shims/ReactNativeViewConfigRegistry')
  const named = (bubbled: string) => ({
    phasedRegistrationNames: { bubbled, captured: `${bubbled}Capture` },
  })
  const config = {
    validAttributes: {},
    bubblingEventTypes: { topTouchStart: named('onTouchStart'), topTouchEnd: named('onTouchEnd') },
  }
  for (const name of ['View', Words]) register(name, () => ({ uiViewClassName: name, ...config }))
  require('react-native/Libraries/Renderer/implementations/ReactFabric-dev').render(element, 1)

  const find = (testID: string, among = views): Native | undefined =>
    among.find(({ handle }) => handle.memoizedProps.testID === testID) ??
    among.map(({ children }) => find(testID, children)).find(Boolean)

  /**
   * Waits `after` ms and touches the view, lifting the finger `moved` px away. The events arrive `late` ms later, as on
   * a busy phone.
   */
  return async function touch(testID: string, after: number, moved = 0, late = 0) {
    jest.advanceTimersByTime(after)
    const down = { identifier: 0, pageX: 100, pageY: 700, timestamp: performance.now(), target: 1 }
    jest.advanceTimersByTime(late)
    const up = { ...down, pageY: down.pageY + moved }
    const { handle } = find(testID)!
    dispatch(handle, 'topTouchStart', { ...down, touches: [down], changedTouches: [down] })
    dispatch(handle, 'topTouchEnd', { ...up, touches: [], changedTouches: [up] })
    await Promise.resolve()
  }
}

function Screen({ onPress }: { onPress: (name: string) => void }) {
  const [isPlaying, setPlaying] = useState(false)
  const [rows, setRows] = useState(['first', 'second', 'third', 'fourth'])
  const press = (name: string, act?: () => void) => () => {
    onPress(name)
    act?.()
  }
  return (
    <View {...tapGuard}>
      <Pressable aria-label="Back" onPress={press('back')}>
        <View testID="back" />
      </Pressable>
      <Pressable onPress={press(isPlaying ? 'stop' : 'play', () => setPlaying(!isPlaying))}>
        <View testID="player" />
        <Words>{isPlaying ? 'Stop' : 'Play'}</Words>
      </Pressable>
      {rows.map((row) => (
        <Pressable key={row} onPress={press(row, () => setRows(rows.filter((other) => other !== row)))}>
          <View testID="top row" />
          <Words>{row}</Words>
        </Pressable>
      ))}
    </View>
  )
}

test('a double tap reaches only the control that it began on', async () => {
  jest.useFakeTimers()
  const onPress = jest.fn()
  const touch = draw(<Screen onPress={onPress} />)
  const reached = () => {
    const names = onPress.mock.calls.splice(0).flat()
    expect(taken.mock.calls.splice(0)).toHaveLength(names.length)
    return names
  }

  for (const after of [0, 200, 200]) await touch('back', after)
  expect(reached()).toEqual(['back', 'back', 'back'])

  for (const after of [1000, 200, 400, 600]) await touch('player', after)
  expect(reached()).toEqual(['play', 'stop'])

  for (const after of [1000, 200, 400, 600]) await touch('top row', after)
  expect(reached()).toEqual(['first', 'second'])

  await touch('back', 1000)
  jest.advanceTimersByTime(2000)
  noteArrival()
  for (const after of [100, 600]) await touch('top row', after)
  expect(reached()).toEqual(['back', 'third'])

  await touch('player', 1000)
  await touch('top row', 200, 0, 900)
  expect(reached()).toEqual(['play'])
  await touch('player', 60_000, 0, 900)
  expect(reached()).toEqual(['stop'])
  expect(performance.now() - pressedAt()).toBe(900)

  // A swipe, and then a tap.
  await touch('player', 1000, 60)
  reached()
  await touch('top row', 100)
  expect(reached()).toEqual(['fourth'])
})
