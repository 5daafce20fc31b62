import { Text, type TextProps } from '@/components/primitives/Text'
import type { Title } from './spotlights'

/** A title of the editors, in the type of its place. */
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
