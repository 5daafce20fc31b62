import { View } from 'react-native'
import { TextLink } from '@/components/buttons/TextLink'
import { HTMLBlock } from '@/components/markup/HTMLBlock'
import { translate } from '@/i18n/translate'

/** The first lines of a record's notes, if it has any, and the way to all its details. */
export function NotesTeaser({ html, onViewMore }: { html?: string | null; onViewMore: () => void }) {
  return (
    <View>
      {!!html && <HTMLBlock html={html} maxLines={5} />}
      <TextLink
        label={translate('ViewMoreDetails')}
        onPress={onViewMore}
        style={{ alignSelf: 'flex-start' }}
      />
    </View>
  )
}
