import {
  createBottomSheetScrollableComponent,
  SCROLLABLE_TYPE,
  type BottomSheetScrollViewMethods,
} from '@gorhom/bottom-sheet'
import { KeyboardAwareScrollView, type KeyboardAwareScrollViewProps } from '@/components/forms/keyboard'
import Animated from 'react-native-reanimated'

/** The scroll view of sheets with text fields: it keeps the focused field above the keyboard. */
export const BottomSheetKeyboardAwareScrollView = createBottomSheetScrollableComponent<
  BottomSheetScrollViewMethods,
  KeyboardAwareScrollViewProps
>(SCROLLABLE_TYPE.SCROLLVIEW, Animated.createAnimatedComponent(KeyboardAwareScrollView))
BottomSheetKeyboardAwareScrollView.displayName = 'BottomSheetKeyboardAwareScrollView'
