import type { KeyboardEvent } from 'react'
import type { AccessibilityState, PressableProps, ViewProps } from 'react-native'

export function stateProps({ selected, ...state }: AccessibilityState = {}, role?: string) {
  // Browsers support "selected" only for tabs and options. Any other selected control is marked as the current one.
  const canBeSelected = role === 'tab' || role === 'option'
  return {
    ...(canBeSelected ? { 'aria-selected': selected } : { 'aria-current': selected || undefined }),
    'aria-checked': state.checked,
    'aria-expanded': state.expanded,
    'aria-disabled': state.disabled,
    'aria-busy': state.busy,
  }
}

export const selectedProps = (isSelected: boolean) => stateProps({ selected: isSelected })

export const toggleProps = (isOn: boolean): ViewProps => ({ role: 'button', 'aria-expanded': isOn })

export const sentenceProps = (_label: string) => ({})

export const inlineLinkProps = (onPress: () => void) => ({
  role: 'link' as const,
  onPress: () => onPress(),
  // Without an address, a link can have the focus, but does not react to the Enter key.
  onKeyDown: ({ key }: KeyboardEvent) => key === 'Enter' && onPress(),
})

export const longPressProps = (act: () => void): PressableProps => ({
  role: 'button',
  onLongPress: act,
  // `detail` counts the taps. It is 0 when a key or a screen reader makes the click.
  onPress: ({ nativeEvent }) => 'detail' in nativeEvent && nativeEvent.detail === 0 && act(),
})

type Adjustable = {
  label: string
  value: number
  maximum: number
  change: (by: 1 | -1) => void
}

const steps: { [key: string]: 1 | -1 | undefined } = {
  ArrowUp: 1,
  ArrowRight: 1,
  ArrowDown: -1,
  ArrowLeft: -1,
}

export const adjustableProps = ({ label, value, maximum, change }: Adjustable) => ({
  role: 'slider' as const,
  tabIndex: 0 as const,
  'aria-label': label,
  'aria-valuemin': 0,
  'aria-valuemax': maximum,
  'aria-valuenow': value,
  onKeyDown: (event: KeyboardEvent) => {
    const step = steps[event.key]
    if (!step) return
    event.preventDefault()
    change(step)
  },
})

export const announce = (_message: string) => {}

export const imageButtonProps: ViewProps = { role: 'button' }
