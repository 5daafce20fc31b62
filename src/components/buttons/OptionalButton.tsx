import { Pressable, View, type ViewProps } from 'react-native'

/** A button if there is an `onPress`, otherwise content that screen readers read as one text. */
export const OptionalButton = ({ onPress, ...props }: ViewProps & { onPress: (() => void) | null }) =>
  onPress ? <Pressable role="button" onPress={onPress} {...props} /> : <View accessible {...props} />
