import { View } from 'react-native'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { Text } from '@/components/primitives/Text'
import { translate } from '@/i18n/translate'

type GradesProps = {
  media?: string | null
  sleeve?: string | null
  caption?: string
  /** Keeps the line of a grade that is missing. */
  showsEmpty?: boolean
}

/** The grades of a copy's media and sleeve; in a row with a `PriceColumn` it takes the room that is left. */
export function Grades({ media, sleeve, caption, showsEmpty }: GradesProps) {
  return (
    <View style={{ flex: 1, gap: 6 }}>
      {!!caption && <Text variant="textSecondarySmall">{caption}</Text>}
      {(!!media || showsEmpty) && <Grade name={translate('Media')} grade={media} />}
      {(!!sleeve || showsEmpty) && <Grade name={translate('Sleeve')} grade={sleeve} />}
    </View>
  )
}

function Grade({ name, grade }: { name: string; grade?: string | null }) {
  const colors = useThemeColors()
  return (
    <View style={{ flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 4, rowGap: 2 }}>
      <Text variant="textSecondarySmall">{name}:</Text>
      {!!grade && (
        <Text
          variant="F400S12"
          color="textPrimary"
          style={{
            flexShrink: 1,
            paddingHorizontal: 6,
            paddingVertical: 3,
            borderRadius: 4,
            backgroundColor: colors.borderLight,
          }}
        >
          {grade}
        </Text>
      )}
    </View>
  )
}
