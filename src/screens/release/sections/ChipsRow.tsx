import { Fragment, type ReactNode } from 'react'
import { Pressable, View } from 'react-native'
import { useFontScale } from '@/components/hooks/useFontScale'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { Text } from '@/components/primitives/Text'
import { openScreen } from '@/components/routing/navigate'
import { ROUTES } from '@/constants/routes'
import { translate } from '@/i18n/translate'

/** The padding above and below a fact's line, which makes its links large enough for a thumb. */
export const factLine = { paddingVertical: 8 }

/** A label and its value side by side; with very large text, one above the other. */
export function FactRow({ label, children }: { label: string; children: ReactNode }) {
  const isStacked = useFontScale() > 1.7
  return (
    <View style={{ flexDirection: isStacked ? 'column' : 'row', columnGap: 8 }}>
      <Text variant="F400S14lh20" style={[factLine, { minWidth: 90 }]}>
        {label}
      </Text>
      <View style={!isStacked && { flex: 1 }}>{children}</View>
    </View>
  )
}

type FactLinkProps = { label: string; suffix?: string; onPress: () => void }

export const FactLink = ({ label, suffix, onPress }: FactLinkProps) => (
  <Pressable role="button" hitSlop={4} onPress={onPress} style={[factLine, { flexShrink: 1 }]}>
    <Text variant="F400P14lh20">
      <Text textDecorationLine="underline">{label}</Text>
      {suffix}
    </Text>
  </Pressable>
)

const kinds = {
  genre: { one: 'Genre', many: 'Genres', screen: ROUTES.GENRE_DETAILS },
  style: { one: 'Style', many: 'Styles', screen: ROUTES.STYLE_DETAILS },
} as const

type ChipsRowProps = {
  kind: keyof typeof kinds
  names: readonly string[] | null | undefined
  /** Underlined names with commas between them, in place of filled chips. */
  isPlain?: boolean
  /** Called before the name's page opens, for the screen's event. */
  onOpen: (name: string) => void
}

/** The genres or the styles of a record, if it has any. Each opens its page. */
export function ChipsRow({ kind, names, isPlain, onOpen }: ChipsRowProps) {
  const { backgroundBackground1Inverse } = useThemeColors()
  const { one, many, screen } = kinds[kind]
  if (!names?.length) return null
  const open = (name: string) => {
    onOpen(name)
    openScreen(screen, { item_name: name })
  }
  return (
    <FactRow label={`${translate(names.length === 1 ? one : many)}:`}>
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: isPlain ? 0 : 8 }}>
        {names.map((name, index) =>
          isPlain ? (
            <Fragment key={name}>
              <FactLink label={name} onPress={() => open(name)} />
              {index < names.length - 1 && (
                <Text variant="F400P14lh20" style={factLine}>
                  {', '}
                </Text>
              )}
            </Fragment>
          ) : (
            <Pressable
              key={name}
              role="button"
              hitSlop={4}
              onPress={() => open(name)}
              style={[
                factLine,
                { paddingHorizontal: 12, borderRadius: 8, backgroundColor: backgroundBackground1Inverse },
              ]}
            >
              <Text variant="F400P14lh20" color="textPrimaryInverse">
                {name}
              </Text>
            </Pressable>
          ),
        )}
      </View>
    </FactRow>
  )
}
