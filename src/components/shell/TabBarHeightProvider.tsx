import { createContext, useContext, useState, type ReactNode } from 'react'

type TabBarHeight = {
  /** 0 until the tab bar has been laid out. */
  tabBarHeight: number
  setTabBarHeight: (height: number) => void
}

const TabBarHeightContext = createContext<TabBarHeight | null>(null)

export function TabBarHeightProvider({ children }: { children: ReactNode }) {
  const [tabBarHeight, setTabBarHeight] = useState(0)
  return <TabBarHeightContext value={{ tabBarHeight, setTabBarHeight }}>{children}</TabBarHeightContext>
}

export function useTabBarHeight() {
  const value = useContext(TabBarHeightContext)
  if (!value) throw new Error('useTabBarHeight must be used within a TabBarHeightProvider')
  return value
}
