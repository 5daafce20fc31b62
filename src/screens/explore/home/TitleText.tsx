import { Text, type TextProps } from '@/components/primitives/Text'
import type { Title } from './spotlights'

/** A title written by the editors, with its italics; the props give the rest of the style. */
export function TitleText({ title, ...props }: TextProps & { title: Title }) {
  return (
    <Text {...props}>
      {title.runs.map(({ text, italic }, index) => (
        <Text key={index} style={italic && { fontStyle: 'italic' }}>
          {text}
        </Text>
      ))}
    </Text>
  )
}
