import type { ReactNode } from 'react'
import { Pressable, View } from 'react-native'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { CommonImage } from '@/components/images/CommonImage'
import { Text } from '@/components/primitives/Text'
import { translate } from '@/i18n/translate'
import { cardColors, textures, type CardLook } from './cardLook'

const disc = { width: 30, height: 30, borderRadius: 15 }

/** The card's colours and textures to choose from. */
export function LookPicker({ look, onChange }: { look: CardLook; onChange: (look: CardLook) => void }) {
  const colors = useThemeColors()
  const outline = { boxShadow: `0 0 0 1px ${colors.grey8}` }
  return (
    <View style={{ gap: 8, paddingHorizontal: 16, paddingBottom: 8 }}>
      <Choices heading={translate('Color')}>
        {cardColors.map(({ name, ground, isDark }, color) => (
          <Choice
            key={name}
            label={`Color: ${name}`}
            isChosen={look.color === color}
            onPress={() => onChange({ ...look, color, isDark })}
          >
            <View
              style={[disc, { backgroundColor: ground }, (name === 'Black' || name === 'White') && outline]}
            />
          </Choice>
        ))}
      </Choices>
      <Choices heading={translate('Texture')}>
        {textures.map(({ name, button }, index) => (
          <Choice
            key={name}
            label={`Texture ${index + 1}`}
            isChosen={look.texture === name}
            onPress={() => onChange({ ...look, texture: name })}
          >
            <View style={[disc, outline]}>
              <CommonImage source={button} resizeMode="cover" style={disc} />
            </View>
          </Choice>
        ))}
      </Choices>
    </View>
  )
}

const Choices = ({ heading, children }: { heading: string; children: ReactNode }) => (
  <View style={{ gap: 4 }}>
    <Text variant="F700S16" accessibilityRole="header">
      {heading}
    </Text>
    <View role="radiogroup" aria-label={heading} style={{ flexDirection: 'row', flexWrap: 'wrap' }}>
      {children}
    </View>
  </View>
)

function Choice(props: { label: string; isChosen: boolean; onPress: () => void; children: ReactNode }) {
  const colors = useThemeColors()
  return (
    <Pressable
      role="radio"
      aria-label={props.label}
      aria-checked={props.isChosen}
      onPress={props.onPress}
      style={{
        width: 48,
        height: 48,
        alignItems: 'center',
        justifyContent: 'center',
        borderRadius: 24,
        borderWidth: 1.5,
        borderColor: props.isChosen ? colors.backgroundDefaultInverse : colors.backgroundDefault,
      }}
    >
      {props.children}
    </Pressable>
  )
}
