import type { ReactNode } from 'react'
import { Pressable, View } from 'react-native'
import { CloseIcon, ErrorReleaseIcon } from '@/icons'
import { translate } from '@/i18n/translate'
import { colors } from '@/theme/colors'
import { CardButton } from './CardButton'
import { Text } from './Text'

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

/** A full-screen error card, for a transparent modal. A button needs its handler to show. */
export function ErrorHandlerModal(props: ErrorHandlerModalProps) {
  const text = { fontSize: 18, lineHeight: 24, color: colors.red }
  return (
    <View style={{ flex: 1, justifyContent: 'center', padding: 24, backgroundColor: colors.borderBase }}>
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
          <Pressable
            role="button"
            aria-label={translate('Close')}
            hitSlop={10}
            onPress={props.onClose}
            style={{ width: 44, height: 44, marginEnd: -8, alignItems: 'center', justifyContent: 'center' }}
          >
            <CloseIcon width={16} height={16} color={colors.red} />
          </Pressable>
        </View>
        <Text accessibilityRole="header" style={[text, { fontWeight: '700' }]}>
          {props.title}
        </Text>
        <Text style={text}>{props.message}</Text>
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
    </View>
  )
}
