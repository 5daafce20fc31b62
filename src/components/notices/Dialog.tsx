import { Pressable } from 'react-native'
import { BlurViewScreen } from './BlurViewScreen'
import { Overlay, type OverlayProps } from './Overlay'

type DialogProps = OverlayProps & { closesOnBackdropPress?: boolean }

/** Centres a card over the dimmed screen. Back closes it. */
export function Dialog({ closesOnBackdropPress, children, ...overlay }: DialogProps) {
  return (
    <Overlay {...overlay}>
      <BlurViewScreen style={{ paddingHorizontal: 0 }}>
        {closesOnBackdropPress && (
          <Pressable
            aria-hidden
            tabIndex={-1}
            onPress={overlay.onClose}
            style={{ position: 'absolute', inset: 0 }}
          />
        )}
        {children}
      </BlurViewScreen>
    </Overlay>
  )
}

export const dialogCard = {
  alignSelf: 'center',
  width: '85%',
  maxWidth: 340,
  borderRadius: 12,
  // Separates a dark card from the dimmed screen.
  borderWidth: 1,
  borderColor: 'rgba(255, 255, 255, 0.2)',
} as const
