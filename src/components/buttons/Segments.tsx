import { Pressable, View } from 'react-native'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { TAB_ROLE } from '@/components/primitives/TAB_ROLE'
import { Text, type TextProps } from '@/components/primitives/Text'
import { translate, type TranslationKey } from '@/i18n/translate'

type SegmentsProps<Name> = {
  names: readonly Name[]
  chosen: Name
  /** Not called for the chosen one. */
  onChoose: (name: Name) => void
  /** The background and the text colour of the chosen one. */
  chosenGround?: string
  chosenInk?: TextProps['color']
}

/** Tabs of equal width in one rounded frame. */
export function Segments<Name extends TranslationKey>(props: SegmentsProps<Name>) {
  const colors = useThemeColors()
  const { names, chosen, onChoose, chosenInk = 'textPrimary' } = props
  const chosenGround = props.chosenGround ?? colors.backgroundBackground2
  return (
    <View role="tablist" style={[frame, { borderColor: colors.borderMedium }]}>
      {names.map((name) => {
        const selected = name === chosen
        return (
          <Pressable
            key={name}
            role={TAB_ROLE}
            aria-selected={selected}
            onPress={() => !selected && onChoose(name)}
            style={[segment, selected && { backgroundColor: chosenGround }]}
          >
            <Text
              variant={selected ? 'F700S14' : 'F400S14'}
              color={selected ? chosenInk : 'textPrimary'}
              textAlign="center"
            >
              {translate(name)}
            </Text>
          </Pressable>
        )
      })}
    </View>
  )
}

const frame = { flexDirection: 'row', overflow: 'hidden', borderWidth: 1, borderRadius: 8 } as const
const segment = { flex: 1, minHeight: 44, justifyContent: 'center' } as const
