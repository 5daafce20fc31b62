import { View } from 'react-native'
import { useHomeStyles } from '@/components/home/homeStyles'
import type { Title } from './spotlights'
import { TitleText } from './TitleText'

/** The headline of a spotlight or of the articles. */
export function ListHeadline({ headline }: { headline: Title }) {
  const styles = useHomeStyles()
  if (!headline.html) return null
  return (
    <View style={styles.heading}>
      <TitleText title={headline} variant="F700S24" fontSize={21} lineHeight={26} role="heading" />
    </View>
  )
}
