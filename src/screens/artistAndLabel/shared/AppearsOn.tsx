import { Text, type TextProps } from '@/components/primitives/Text'
import { translate } from '@/i18n/translate'

/** "Appears on 4 lists"; the number is blank while it is not known. */
export const AppearsOn = ({ count, style }: { count: number | undefined; style?: TextProps['style'] }) => (
  <Text variant="F400P14lh20" style={style}>
    {translate('AppearsOn')} <Text fontWeight="700">{count}</Text> {translate(count === 1 ? 'list' : 'lists')}
  </Text>
)
