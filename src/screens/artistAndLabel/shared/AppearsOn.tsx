import { Text, type TextProps } from '@/components/primitives/Text'
import { translate } from '@/i18n/translate'
import { nounFor } from '@/utils/counted'
import { formatCount } from '@/utils/formatCount'

type AppearsOnProps = {
  count: number | undefined
  captionColor?: TextProps['color']
  style?: TextProps['style']
}

/** "Appears on 4 lists"; the number is blank while it is not known. */
export const AppearsOn = ({ count, captionColor, style }: AppearsOnProps) => (
  <Text variant="F400P14lh20" style={style}>
    <Text color={captionColor}>{translate('AppearsOn')}</Text>{' '}
    <Text fontWeight="700">{count !== undefined && formatCount(count)}</Text> {nounFor(count, 'list')}
  </Text>
)
