import LottieView from 'lottie-react-native'
import dark from '@assets/animations/loader-dark.json'
import light from '@assets/animations/loader-light.json'

export type LoaderAnimationProps = { size: number; isDark: boolean }

export function LoaderAnimation({ size, isDark }: LoaderAnimationProps) {
  return (
    <LottieView
      source={isDark ? dark : light}
      autoPlay
      loop
      style={{ width: size, height: size }}
      testID="loader-animation"
    />
  )
}
