import { useEffect, useRef, type ReactNode, type Ref } from 'react'
import { View, type Text } from 'react-native'
import { KeyboardAwareScrollView, type KeyboardAwareScrollViewRef } from '@/components/forms/keyboard'
import { TabScrollView } from '@/components/lists/TabScrollView'
import { Page } from '@/components/loading/Page'
import { openScreen, type ScreenName } from '@/components/routing/navigate'
import type { RouteParams } from '@/components/routing/routeParams'
import { NAVBAR_HEIGHT } from '@/constants/layout'
import { accessibility } from '@/platform/accessibility'
import { SettingHeader } from './SettingHeaderIndex'
import { SettingNavItem } from './SettingRowsIndex'

/** A screen that is opened without parameters. */
export type PlainScreen = {
  [Name in ScreenName]: RouteParams[Name] extends undefined ? Name : never
}[ScreenName]

type SettingsPageProps = {
  title: string
  /** Menu rows, above the other content. */
  rows?: readonly (readonly [title: string, screen: PlainScreen])[]
  children?: ReactNode
}

/** The frame of the settings pages. Screen readers start at its title. */
export function SettingsPage({ title, rows, children }: SettingsPageProps) {
  const headerRef = useTitleFocus()
  return (
    <Page header={<SettingHeader title={title} headerRef={headerRef} />}>
      <TabScrollView showsVerticalScrollIndicator={false}>
        <View style={{ gap: 28, padding: 16 }}>
          {rows && (
            <View style={{ marginVertical: -8 }}>
              {rows.map(([name, screen]) => (
                <SettingNavItem key={screen} title={name} onPress={() => openScreen(screen)} />
              ))}
            </View>
          )}
          {children}
        </View>
      </TabScrollView>
    </Page>
  )
}

/** The scrolling content of a page with text fields, which stay clear of the keyboard. */
export const FormContent = ({
  ref,
  children,
}: {
  ref?: Ref<KeyboardAwareScrollViewRef>
  children: ReactNode
}) => (
  <KeyboardAwareScrollView ref={ref} keyboardShouldPersistTaps="handled" showsVerticalScrollIndicator={false}>
    <View style={{ gap: 16, padding: 16, paddingBottom: NAVBAR_HEIGHT + 20 }}>{children}</View>
  </KeyboardAwareScrollView>
)

/** A ref for the title, to which the screen reader moves when the page opens. */
export function useTitleFocus() {
  const title = useRef<Text>(null)
  useEffect(() => {
    if (title.current) accessibility.focus(title.current)
  }, [])
  return title
}
