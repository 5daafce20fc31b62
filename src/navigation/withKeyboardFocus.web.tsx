import { BottomTabBarHeightContext } from '@react-navigation/bottom-tabs'
import { useIsFocused } from '@react-navigation/native'
import { use, useEffect, useRef, useState, type ComponentType } from 'react'
import { translate } from '@/i18n/translate'
import { lightColors } from '@/theme/colors'

/** The page starts with the focus at its top anyway, and moving it would force a layout before the first paint. */
let isFirstScreen = true

/** A hidden screen takes no focus. A screen that comes to the front takes it, where it was last if possible. */
export function withKeyboardFocus(Screen: ComponentType): ComponentType {
  return function ScreenWithFocus() {
    const isInFront = useIsFocused()
    const hasTabBar = use(BottomTabBarHeightContext) !== undefined
    const frame = useRef<HTMLDivElement>(null)
    const lastFocused = useRef<HTMLElement>(null)

    useEffect(() => {
      if (isInFront && frame.current) takeFocus(frame.current, lastFocused.current)
    }, [isInFront])

    return (
      <div
        ref={frame}
        inert={!isInFront}
        onFocus={({ target, currentTarget }) => {
          if (currentTarget.contains(target)) lastFocused.current = target
        }}
        // A click must not focus the frame, or the arrow keys would not scroll the list that was clicked.
        onPointerDownCapture={({ currentTarget }) => currentTarget.removeAttribute('tabindex')}
        style={{ display: 'flex', flexDirection: 'column', flex: '1 1 0px', minHeight: 0, outline: 'none' }}
      >
        {hasTabBar && <SkipToTabs />}
        <Screen />
      </div>
    )
  }
}

function takeFocus(frame: HTMLElement, last: HTMLElement | null) {
  if (isFirstScreen) {
    isFirstScreen = false
    return
  }
  const focused = document.activeElement
  const isInDialog = focused?.closest('[aria-modal]') && !focused.closest('[inert]')
  if (isInDialog || frame.contains(focused)) return
  // A text field would bring up the on-screen keyboard.
  if (!last?.matches('input, textarea')) last?.focus({ preventScroll: true })
  if (frame.contains(document.activeElement)) return
  frame.tabIndex = -1
  frame.focus({ preventScroll: true })
}

/** The first tab stop of a screen, seen only while it has the focus: the tab bar comes after every row of a list. */
function SkipToTabs() {
  const [isShown, setShown] = useState(false)
  return (
    <button
      type="button"
      onFocus={(event) => {
        // Not to be remembered as the last focus.
        event.stopPropagation()
        setShown(true)
      }}
      onBlur={() => setShown(false)}
      onClick={() => document.querySelector<HTMLElement>('#tab-bar [aria-selected="true"]')?.focus()}
      style={{
        position: 'absolute',
        top: 8,
        left: 8,
        zIndex: 1,
        minHeight: 44,
        padding: '0 16px',
        border: 0,
        borderRadius: 22,
        font: '16px Helvetica, sans-serif',
        color: lightColors.primaryMainInverse,
        background: lightColors.backgroundDefaultInverse,
        clipPath: isShown ? undefined : 'inset(50%)',
      }}
    >
      {translate('SkipToTabs')}
    </button>
  )
}
