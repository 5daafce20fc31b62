import { Pressable, View, type ViewProps } from 'react-native'

/** A button while there is something to press it for, and otherwise a text that is read as one. */
export const OptionalButton = ({ onPress, ...props }: ViewProps & { onPress: (() => void) | null }) =>
  onPress ? <Pressable role="button" onPress={onPress} {...props} /> : <View accessible {...props} />
