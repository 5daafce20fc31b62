import type { AccessibilityState, PressableProps, ViewProps } from 'react-native'
import { accessibility } from '@/platform/accessibility'

// Accessibility props that differ between phones and browsers.

/** The current state of a control: selected, checked, expanded, disabled or busy. */
export const stateProps = (accessibilityState?: AccessibilityState, _role?: string): ViewProps => ({
  accessibilityState,
})

/** Marks the chosen one of several buttons or menu items. */
export const selectedProps = (isSelected: boolean): ViewProps => stateProps({ selected: isSelected })

/** A button that shows and hides something. */
export const toggleProps = (isOn: boolean): ViewProps => ({
  accessibilityRole: 'togglebutton',
  accessibilityState: { expanded: isOn },
})

/** A text with a link in it. Phones read it as a whole, so the label must tell of the link. */
export const sentenceProps = (label: string): { accessibilityLabel?: string } => ({
  accessibilityLabel: label,
})

export const inlineLinkProps = (onPress: () => void) => ({ role: 'link' as const, onPress: () => onPress() })

/** For a button that takes a long press alone. Keyboards and screen readers have none, so they just press it. */
export const longPressProps = (act: () => void): PressableProps => ({
  role: 'button',
  onLongPress: act,
  // The first two are for Android, the last one is for iPhones.
  accessibilityActions: [{ name: 'activate' }],
  onAccessibilityAction: act,
  onAccessibilityTap: act,
})

type Adjustable = {
  label: string
  value: number
  maximum: number
  change: (by: 1 | -1) => void
}

/** A value that goes up and down in steps. */
export const adjustableProps = ({ label, change }: Adjustable): ViewProps => ({
  accessible: true,
  accessibilityRole: 'adjustable',
  accessibilityLabel: label,
  accessibilityActions: [
    { name: 'increment', label: 'Increase' },
    { name: 'decrement', label: 'Decrease' },
  ],
  onAccessibilityAction: ({ nativeEvent }) => change(nativeEvent.actionName === 'increment' ? 1 : -1),
  // Otherwise a double tap on an iPhone presses whatever lies in its middle.
  onAccessibilityTap: () => {},
})

/** Announces a message that appears by itself. Browsers do so only if it also has the role "alert". */
export const announce = (message: string) => accessibility.announce(message)

export const imageButtonProps: ViewProps = { accessibilityRole: 'imagebutton' }
