import { useState, type ReactNode } from 'react'
import { Keyboard, Pressable, View } from 'react-native'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { showTooLate } from '@/components/notices/flashMessages'
import { useAfterClosing } from '@/components/notices/useAfterClosing'
import { Text } from '@/components/primitives/Text'
import { translate } from '@/i18n/translate'
import { DiscardQuestion } from './DiscardQuestion'
import { HomeIndicatorSpacer } from './HomeIndicatorSpacer'

type FormPageProps = {
  title: string
  hasChanges: boolean
  /** Whether the form has been sent. "Cancel" can't stop that any more, and says so. */
  isSent: () => boolean
  close: () => void
  onDiscard: () => void
  children: ReactNode
}

/** The frame of a form that covers the screen. Leaving it by "Cancel" asks first when there are changes. */
export function FormPage({ title, hasChanges, isSent, close, onDiscard, children }: FormPageProps) {
  const colors = useThemeColors()
  const [isAsking, setAsking] = useState(false)
  const afterClosing = useAfterClosing()

  const cancel = () => {
    Keyboard.dismiss()
    if (isSent()) showTooLate()
    else if (hasChanges) return setAsking(true)
    close()
  }
  const discard = () => {
    onDiscard()
    setAsking(false)
    afterClosing(close)
  }

  return (
    <View style={{ flex: 1, backgroundColor: colors.backgroundDefault }}>
      <View
        style={{
          flexDirection: 'row',
          alignItems: 'center',
          minHeight: 52,
          borderBottomWidth: 1,
          borderColor: colors.borderLight,
        }}
      >
        <Pressable role="button" onPress={cancel} style={side}>
          <Text variant="F400S14" color="textPrimary" textDecorationLine="underline">
            {translate('Cancel')}
          </Text>
        </Pressable>
        <Text variant="F500S16" accessibilityRole="header" textAlign="center" flex={1}>
          {title}
        </Text>
        {/* Keeps the title in the middle. */}
        <View style={side} />
      </View>
      {children}
      <HomeIndicatorSpacer />
      <DiscardQuestion isOpen={isAsking} onDiscard={discard} onStay={() => setAsking(false)} />
    </View>
  )
}

const side = {
  minWidth: 80,
  minHeight: 44,
  padding: 8,
  alignItems: 'center',
  justifyContent: 'center',
} as const
