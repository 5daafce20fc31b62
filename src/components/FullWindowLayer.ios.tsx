export { FullWindowOverlay as FullWindowLayer } from 'react-native-screens'
