import type { ReactNode } from 'react'
import { View } from 'react-native'
import { inlineLinkProps, sentenceProps } from '@/components/primitives/accessibilityProps'
import { Text } from '@/components/primitives/Text'
import { translate } from '@/i18n/translate'

type LinkedSentenceProps = { before: string; link: string; after?: string; onPress: () => void }

/** A sentence with one underlined link in it. */
export function LinkedSentence({ before, link, after, onPress }: LinkedSentenceProps) {
  return (
    <Text variant="F400P14lh20" {...sentenceProps(`${before} ${link},link,${after ?? ''}`)}>
      {`${before} `}
      <Text textDecorationLine="underline" {...inlineLinkProps(onPress)}>
        {link}
      </Text>
      {after && ` ${after}`}
    </Text>
  )
}

const advice = {
  buyer: {
    before: translate('BuyerHelpCenter1'),
    link: translate('BuyersHelpCenter'),
    after: translate('BuyerHelpCenter2'),
  },
  seller: {
    before: 'Asking the Buyer about an order is usually the fastest way to resolve issues. Otherwise, our',
    link: 'Help Center',
    after: translate('BuyerHelpCenter2'),
  },
}

type HelpBlockProps = {
  /** Who reads it. */
  to: keyof typeof advice
  onHelpCenter: () => void
  children?: ReactNode
}

/** "NEED HELP?" with a link to the help centre. Children are shown below the sentence. */
export function HelpBlock({ to, onHelpCenter, children }: HelpBlockProps) {
  return (
    <View style={{ gap: 8 }}>
      <Text variant="F700S14" accessibilityRole="header">
        {`${translate('NEEDHELP')}?`}
      </Text>
      <LinkedSentence {...advice[to]} onPress={onHelpCenter} />
      {children}
    </View>
  )
}
