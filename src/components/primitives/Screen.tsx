import { View, type ViewProps } from './View'

export function Screen(props: ViewProps) {
  return (
    <View flex={1} justifyContent="center" paddingHorizontal="m" backgroundColor="background" {...props} />
  )
}
