import { createContext, type ReactNode } from 'react'
import { View, type StyleProp, type ViewStyle } from 'react-native'

/** Whether the surrounding fields are being sent. */
export const BusyContext = createContext(false)

type BusyFieldsProps = { isBusy: boolean; style?: StyleProp<ViewStyle>; children: ReactNode }

/** Holds the fields of a form. While they are being sent none can be changed, and all look so. */
export const BusyFields = ({ isBusy, style, children }: BusyFieldsProps) => (
  <BusyContext value={isBusy}>
    <View aria-busy={isBusy} style={[style, isBusy && { opacity: 0.5, pointerEvents: 'none' }]}>
      {children}
    </View>
  </BusyContext>
)
