import { Pressable } from 'react-native'
import { AngleLeftIcon, BackIcon } from '@/icons'
import { colors } from '@/theme/colors'
import { goBack } from '@/components/routing/navigate'

type BackButtonProps = {
  whiteIcon?: boolean
  /** Replaces going back. */
  onBackPress?: () => void
  testID?: string
}

/** The round back button over a picture. */
export function BackButton({ whiteIcon, onBackPress = goBack, testID }: BackButtonProps) {
  return (
    <Pressable
      role="button"
      aria-label="Back Button"
      testID={testID}
      onPress={onBackPress}
      style={{
        position: 'absolute',
        top: 20,
        left: 20,
        zIndex: 1,
        width: 50,
        height: 50,
        borderRadius: 25,
        alignItems: 'center',
        justifyContent: 'center',
        backgroundColor: whiteIcon ? colors.grey00000080 : colors.white,
        boxShadow: '0 1px 4px rgba(0, 0, 0, 0.2)',
      }}
    >
      {whiteIcon ? <BackIcon color={colors.white} /> : <AngleLeftIcon color={colors.black} />}
    </Pressable>
  )
}
