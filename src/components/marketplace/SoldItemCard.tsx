import { Pressable, View } from 'react-native'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { toggleProps } from '@/components/primitives/accessibilityProps'
import { Text } from '@/components/primitives/Text'
import { useCardFrame } from '@/components/release/useCardFrame'
import { Images } from '@/constants/images'
import { translate } from '@/i18n/translate'
import { splitDescription } from '@/utils/splitDescription'
import { Grades } from './Grades'
import { PriceColumn } from './PriceColumn'
import { ReleaseLines } from './ReleaseLines'

/** One switch for the notes of all items of a page. */
export type NotesFold = { isOpen: boolean; toggle: () => void }

type SoldItemCardProps = {
  description: string | undefined
  thumbnail: string | undefined
  showsFormatLabel?: boolean
  /** In italics below the release. */
  remark?: string
  grades: { media?: string; sleeve?: string; caption?: string }
  price: string | undefined
  shipping?: string
  /** What follows "about" below the price. */
  about?: string
  /** Those without a text are left out. */
  notes: readonly { label?: string; text: string | undefined }[]
  /** Without it the notes stay at two lines. */
  fold?: NotesFold
  onPress: () => void
}

/** An item of a purchase or an order. */
export function SoldItemCard(props: SoldItemCardProps) {
  const { description, thumbnail, showsFormatLabel = false, remark, shipping, about, fold } = props
  const colors = useThemeColors()
  const frame = useCardFrame()
  const section = { padding: 12, borderTopWidth: 1, borderColor: colors.borderLight }

  return (
    <View style={[frame, { borderWidth: 1 }]}>
      <Pressable role="button" onPress={() => props.onPress()}>
        <View style={{ padding: 12, gap: 8 }}>
          <ReleaseLines
            {...splitDescription(description)}
            thumbnail={thumbnail}
            placeholder={Images.DefaultLabel}
            showsFormatLabel={showsFormatLabel}
          />
          {!!remark && <Note text={remark} isWhole />}
        </View>
        <View style={[section, { flexDirection: 'row', gap: 12 }]}>
          <Grades {...props.grades} showsEmpty />
          <PriceColumn price={props.price} shipping={shipping ? { formatted: shipping } : undefined}>
            {!!about && (
              <Text variant="textSecondarySmall" textAlign="right">
                {`${translate('about')} ${about}`}
              </Text>
            )}
          </PriceColumn>
        </View>
      </Pressable>
      {props.notes.map(({ label, text }, place) => {
        if (!text) return null
        const style = [section, { minHeight: 44, gap: 4, justifyContent: 'center' } as const]
        const note = <Note label={label} text={text} isWhole={fold?.isOpen} />
        return fold ? (
          <Pressable key={place} {...toggleProps(fold.isOpen)} onPress={fold.toggle} style={style}>
            {note}
          </Pressable>
        ) : (
          <View key={place} style={style}>
            {note}
          </View>
        )
      })}
    </View>
  )
}

const Note = ({ label, text, isWhole }: { label?: string; text: string; isWhole?: boolean }) => (
  <>
    {label && <Text variant="textSecondarySmall">{`${label}:`}</Text>}
    <Text
      variant="F400S12"
      lineHeight={16}
      numberOfLines={isWhole ? undefined : 2}
      style={{ fontStyle: 'italic' }}
    >
      {text}
    </Text>
  </>
)
