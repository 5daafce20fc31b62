import { useLayoutState } from '@shopify/flash-list'
import type { ReactNode } from 'react'
import { Pressable, View } from 'react-native'
import { translate } from '@/i18n/translate'
import { useFontScale } from '@/components/hooks/useFontScale'
import { useIsTaller } from '@/components/hooks/useIsTaller'
import { Text } from '@/components/primitives/Text'
import { joined } from '@/utils/joined'

/** For a page that gives the button another text or icon. */
type Control = { label?: string; icon?: ReactNode; testID?: string }

export type Fold = { height: number; more?: Control; less?: Control }

type FoldableProps = Fold & {
  /** A function can leave out what is not in sight until it is open. */
  children: ReactNode | ((isOpen: boolean) => ReactNode)
  /** Spoken after the button's label, where a list repeats it for each entry. */
  of?: string
  /** There is more content than is rendered while the text is folded. */
  hasMore?: boolean
}

/** Shows the beginning of long content, with "Read more" for the rest. Content that fits shows as it is. */
export function Foldable({ height: atNormalTextSize, more, less, of, hasMore, children }: FoldableProps) {
  const height = atNormalTextSize * useFontScale()
  const { isTaller, measured } = useIsTaller(height)
  // In a list the rows below move at once.
  const [isOpen, setOpen] = useLayoutState(false)
  const { label = translate(isOpen ? 'ReadLess' : 'ReadMore'), icon, testID } = (isOpen ? less : more) ?? {}
  return (
    <View>
      <View style={{ maxHeight: isOpen ? undefined : height, overflow: 'hidden' }}>
        <View {...measured}>{typeof children === 'function' ? children(isOpen) : children}</View>
      </View>
      {(hasMore || isTaller) && (
        <Pressable
          role="button"
          aria-expanded={isOpen}
          aria-label={joined(', ', label, of)}
          testID={testID}
          onPress={() => setOpen(!isOpen)}
          style={{
            alignSelf: 'flex-start',
            flexDirection: 'row',
            alignItems: 'center',
            gap: 4,
            minHeight: 44,
          }}
        >
          <Text variant="F500S14" textDecorationLine="underline">
            {label}
          </Text>
          {icon}
        </Pressable>
      )}
    </View>
  )
}
