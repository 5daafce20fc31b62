import { dependencies } from '../package.json'

const withNativeCode = /^(expo-|react-native-(?!web$|nitro)|@react-native-community\/|lottie-)/

test.each(Object.keys(dependencies).filter((name) => withNativeCode.test(name)))(
  '%s loads, or is mocked',
  (name) => void require(name),
)
