import { BottomSheetScrollView, type BottomSheetBackdropProps } from '@gorhom/bottom-sheet'
import type { FC, Ref } from 'react'
import { useWindowDimensions, View } from 'react-native'
import Animated, { useAnimatedStyle, useSharedValue } from 'react-native-reanimated'
import { translate, type TranslationKey } from '@/i18n/translate'
import { CheckNewIcon, WarningIcon } from '@/icons'
import { BaseSheet, SheetBackdrop } from './BaseSheet'
import { CardButton } from '@/components/buttons/CardButton'
import { useDeliberatePress } from '@/components/hooks/useDeliberatePress'
import { useOrientation } from '@/components/hooks/useOrientation'
import { acceptance, warning } from '@/components/notices/noticeColors'
import { RingedIcon } from '@/components/notices/RingedIcon'
import type { SheetHandle } from './Sheet'
import { Text } from '@/components/primitives/Text'
import { useSheetKeys } from './useSheetKeys'

type RemoveConfirmationModalProps = {
  ref: Ref<SheetHandle>
  /** Keys of the texts. The line under the title ends in `boldText` and "?". */
  header: TranslationKey
  subHeader: TranslationKey
  boldText?: string
  buttonText1: string
  buttonText2: string
  /** Neither button closes the sheet; do it through the handle. */
  onRemove: () => void
  onClose: () => void
  /** "accept" for an acceptance; everything else is a warning. */
  variant?: string
  backdrop?: FC<BottomSheetBackdropProps>
}

const spring = { damping: 30, mass: 1, stiffness: 200, overshootClamping: false }

/** Asks before something is removed, accepted or declined. */
export function RemoveConfirmationModal({
  ref,
  backdrop = SheetBackdrop,
  ...card
}: RemoveConfirmationModalProps) {
  const position = useSharedValue(-1)
  const isUpright = useOrientation() === 'PORTRAIT'
  const fading = useAnimatedStyle(() => ({ opacity: Math.min(1, Math.max(0, position.get() + 1)) }))

  return (
    <BaseSheet
      ref={ref}
      stackBehavior="push"
      detached
      closesOnTurn
      // In landscape there is no room to spare below the card.
      bottomInset={isUpright ? 156 : 16}
      style={{ marginHorizontal: 16 }}
      backgroundStyle={{ backgroundColor: 'transparent' }}
      handleComponent={null}
      animationConfigs={spring}
      animatedIndex={position}
      backdropComponent={backdrop}
    >
      <Animated.View style={fading}>
        <Card {...card} />
      </Animated.View>
    </BaseSheet>
  )
}

function Card(props: Omit<RemoveConfirmationModalProps, 'ref' | 'backdrop'>) {
  const { header, subHeader, boldText, variant } = props
  const isAcceptance = variant === 'accept'
  const { fill, ink, ground } = isAcceptance ? acceptance : warning
  const frame = useSheetKeys(props.onClose)
  const remove = useDeliberatePress(props.onRemove, [header, boldText])
  const { height } = useWindowDimensions()

  return (
    <BottomSheetScrollView
      contentContainerStyle={{ minHeight: 0.4 * height, alignItems: 'center', justifyContent: 'center' }}
    >
      <View
        ref={frame}
        role="alertdialog"
        aria-modal
        aria-label={translate(header)}
        accessibilityViewIsModal
        style={{ width: '90%', padding: 20, borderRadius: 12, backgroundColor: ground }}
      >
        <View style={{ alignItems: 'center', marginBottom: 12 }}>
          {isAcceptance ? (
            <RingedIcon color={ink}>
              <CheckNewIcon width={14} height={14} color={ink} />
            </RingedIcon>
          ) : (
            <WarningIcon />
          )}
        </View>
        <Text
          accessibilityRole="header"
          fontSize={18}
          fontWeight="600"
          textAlign="center"
          style={{ color: ink }}
        >
          {translate(header)}
        </Text>
        <Text fontSize={14} textAlign="center" marginTop="s" style={{ color: ink }}>
          {translate(subHeader)} <Text style={{ color: ink, fontWeight: '700' }}>{boldText}</Text>?
        </Text>
        <View style={{ gap: 12, marginTop: 20 }}>
          <CardButton weight="600" label={props.buttonText1} onPress={remove} color={fill} />
          <CardButton
            weight="600"
            outlined
            ground={ground}
            label={props.buttonText2}
            onPress={props.onClose}
            color={ink}
          />
        </View>
      </View>
    </BottomSheetScrollView>
  )
}
