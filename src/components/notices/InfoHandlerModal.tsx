import { View } from 'react-native'
import { ErrorReleaseIcon } from '@/icons'
import { colors } from '@/theme/colors'
import { CardButton } from '@/components/buttons/CardButton'
import { useDeliberatePress } from '@/components/hooks/useDeliberatePress'
import { warning } from './noticeColors'
import { Text } from '@/components/primitives/Text'

type InfoHandlerModalProps = {
  title?: string
  message?: string
  /** Follows the message in bold. */
  item?: string
  firstButtonText?: string
  firstButtonClickHandler?: () => void
  secondButtonText?: string
  secondButtonClickHandler?: () => void
  showQuestionMark?: boolean
}

/** A full-screen warning card, for a transparent modal. A button is shown only if it has a handler. */
export function InfoHandlerModal(props: InfoHandlerModalProps) {
  const ink = { color: warning.ink }
  const act = useDeliberatePress(props.firstButtonClickHandler, [props.title, props.item])
  return (
    <View style={{ flex: 1, justifyContent: 'center', padding: 24, backgroundColor: colors.borderBase2 }}>
      <View role="alert" style={{ gap: 12, padding: 16, borderRadius: 4, backgroundColor: colors.redFFF2EF }}>
        <View style={{ flexDirection: 'row', gap: 12 }}>
          <ErrorReleaseIcon color={colors.cc6600} />
          <View style={{ flex: 1, gap: 8 }}>
            <Text variant="F500S16" accessibilityRole="header" style={ink}>
              {props.title}
            </Text>
            <Text variant="F400S14" lineHeight={20} style={ink}>
              {props.message}
              <Text variant="F700S14" lineHeight={20} style={ink}>
                {props.item}
              </Text>
              {props.showQuestionMark && '?'}
            </Text>
          </View>
        </View>
        {props.firstButtonClickHandler && (
          <CardButton variant="F500S15" label={props.firstButtonText} onPress={act} color={colors.cc6600} />
        )}
        {props.secondButtonClickHandler && (
          <CardButton
            outlined
            variant="F500S15"
            label={props.secondButtonText}
            onPress={props.secondButtonClickHandler}
            color={warning.ink}
          />
        )}
      </View>
    </View>
  )
}
