import { useState } from 'react'
import { TextLink } from '@/components/buttons/TextLink'
import { translate } from '@/i18n/translate'

/** Far more than people write, and few enough for a slow phone to draw at once. */
const AT_ONCE = 1000

/** How many of the pieces to render, and a button that adds as many again while there are more. */
export function useMore(pieces: number) {
  const [count, setCount] = useState(AT_ONCE)
  const button = pieces > count && (
    <TextLink
      label={translate('ReadMore')}
      arrow="down"
      onPress={() => setCount(count + AT_ONCE)}
      style={{ alignSelf: 'flex-start' }}
    />
  )
  return [count, button] as const
}
