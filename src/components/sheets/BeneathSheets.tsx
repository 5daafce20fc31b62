import { useSyncExternalStore, type ReactNode } from 'react'
import { View } from 'react-native'
import { subscribeTo } from '@/platform/subscribeTo'

let openSheets = 0
const listeners = new Set<() => void>()
const subscribe = subscribeTo(listeners)

function count(by: 1 | -1) {
  openSheets += by
  listeners.forEach((listener) => listener())
}

/** For a sheet that opens. Call the result when it begins to close. */
export function coverApp() {
  count(1)
  return () => count(-1)
}

/** Contains the app. On phones, screen readers skip it while a sheet is open; browsers ignore these props. */
export function BeneathSheets({ children }: { children: ReactNode }) {
  const isCovered = useSyncExternalStore(subscribe, () => openSheets > 0)
  return (
    <View
      testID="beneath-sheets"
      // Otherwise the app would move to another native view whenever this changes.
      collapsable={false}
      accessibilityElementsHidden={isCovered}
      importantForAccessibility={isCovered ? 'no-hide-descendants' : 'auto'}
      style={{ flex: 1 }}
    >
      {children}
    </View>
  )
}
