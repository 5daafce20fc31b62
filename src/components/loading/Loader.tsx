import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'
import { useTheme } from '@/theme/ThemeProvider'
import { LoaderAnimation } from './LoaderAnimation'

type LoaderProps = {
  wrapperStyle?: StyleProp<ViewStyle>
  size?: 'small' | 'large'
}

/** Fills its parent, unless `wrapperStyle` gives it a height. */
export function Loader({ wrapperStyle, size = 'large' }: LoaderProps) {
  const { colors, isDark } = useTheme()
  const hasHeight = StyleSheet.flatten(wrapperStyle)?.height !== undefined
  return (
    <View
      role="progressbar"
      aria-label="Loading"
      style={[
        {
          flex: hasHeight ? undefined : 1,
          alignItems: 'center',
          justifyContent: 'center',
          backgroundColor: colors.backgroundDefault,
        },
        wrapperStyle,
      ]}
    >
      <LoaderAnimation size={size === 'small' ? 25 : 50} isDark={isDark} />
    </View>
  )
}
