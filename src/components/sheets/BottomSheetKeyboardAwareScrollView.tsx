import {
  createBottomSheetScrollableComponent,
  SCROLLABLE_TYPE,
  type BottomSheetScrollViewMethods,
} from '@gorhom/bottom-sheet'
import { Platform } from 'react-native'
import Animated from 'react-native-reanimated'
import { KeyboardAwareScrollView, type KeyboardAwareScrollViewProps } from '@/components/forms/keyboard'

// By default the scroll view is wrapped in another view. On Android the sheet then takes over quick drags.
const mode = Platform.OS === 'android' ? 'layout' : undefined
const Scroller = (props: KeyboardAwareScrollViewProps) => <KeyboardAwareScrollView {...props} mode={mode} />

/** The scroll view of sheets with text fields: it keeps the focused field above the keyboard. */
export const BottomSheetKeyboardAwareScrollView = createBottomSheetScrollableComponent<
  BottomSheetScrollViewMethods,
  KeyboardAwareScrollViewProps
>(SCROLLABLE_TYPE.SCROLLVIEW, Animated.createAnimatedComponent(Scroller))
BottomSheetKeyboardAwareScrollView.displayName = 'BottomSheetKeyboardAwareScrollView'
