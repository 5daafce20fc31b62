import { Platform, RefreshControl, type RefreshControlProps } from 'react-native'

/** With `enabled={false}` the list stays as it is, but cannot be pulled. iOS has no such switch. */
export const PullToRefresh = (props: RefreshControlProps) =>
  props.enabled === false && Platform.OS === 'ios' ? null : <RefreshControl {...props} />
