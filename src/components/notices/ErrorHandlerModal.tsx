import type { ReactNode } from 'react'
import { ScrollView, View } from 'react-native'
import { ErrorReleaseIcon } from '@/icons'
import { colors } from '@/theme/colors'
import { CardButton } from '@/components/buttons/CardButton'
import { CloseButton } from '@/components/buttons/CloseButton'
import { Text } from '@/components/primitives/Text'

type ErrorHandlerModalProps = {
  title?: string
  message?: string
  onClose?: () => void
  firstButtonText?: string
  firstButtonClickHandler?: () => void
  secoundButtonText?: string
  secondButtonClickHandler?: () => void
  actionIcon?: ReactNode
}

/** A full-screen error card, for a transparent modal. A button is shown only if it has a handler. */
export function ErrorHandlerModal(props: ErrorHandlerModalProps) {
  const text = { fontSize: 18, color: colors.red }
  return (
    // With large text the card may be taller than the screen.
    <ScrollView
      style={{ flex: 1 }}
      contentContainerStyle={{ flexGrow: 1, justifyContent: 'center', padding: 24 }}
    >
      <View
        role="alert"
        style={{
          gap: 12,
          padding: 16,
          borderRadius: 8,
          borderWidth: 1,
          borderColor: colors.red,
          backgroundColor: colors.redShadow,
        }}
      >
        <View style={{ flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' }}>
          <ErrorReleaseIcon />
          <CloseButton size={16} color={colors.red} onPress={props.onClose} style={{ marginEnd: -8 }} />
        </View>
        <Text accessibilityRole="header" lineHeight={24} style={[text, { fontWeight: '700' }]}>
          {props.title}
        </Text>
        <Text lineHeight={24} style={text}>
          {props.message}
        </Text>
        {props.firstButtonClickHandler && (
          <CardButton
            label={props.firstButtonText}
            onPress={props.firstButtonClickHandler}
            color={colors.red}
            icon={props.actionIcon}
          />
        )}
        {props.secondButtonClickHandler && (
          <CardButton
            outlined
            label={props.secoundButtonText}
            onPress={props.secondButtonClickHandler}
            color={colors.red}
          />
        )}
      </View>
    </ScrollView>
  )
}
