import { View } from 'react-native'
import { HTMLBlock } from '@/components/markup/HTMLBlock'
import { translate } from '@/i18n/translate'
import { TextLink } from './Section'

/** The first lines of a record's notes, if it has any, and the way to all its details. */
export function NotesTeaser({ html, onViewMore }: { html?: string | null; onViewMore: () => void }) {
  return (
    <View>
      {!!html && <HTMLBlock html={html} teaserLines={5} />}
      <TextLink
        label={translate('ViewMoreDetails')}
        onPress={onViewMore}
        style={{ alignSelf: 'flex-start' }}
      />
    </View>
  )
}
