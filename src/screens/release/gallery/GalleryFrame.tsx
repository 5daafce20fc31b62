import type { ComponentType, ReactNode } from 'react'
import { View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { IconButton, type IconButtonProps } from '@/components/buttons/IconButton'
import { useEscape } from '@/components/hooks/useEscape'
import { useSideInsets } from '@/components/hooks/useSideInsets'
import { goBack } from '@/components/routing/navigate'
import { StatusBar } from '@/components/shell/StatusBar'
import { colors } from '@/theme/colors'

export type StatusBarLook = { background: string; content: 'light-content' | 'dark-content' }

const onBlack: StatusBarLook = { background: colors.black, content: 'light-content' }

/** Both ends have room for two buttons, or the title would stand off the middle. */
const side = { flex: 1, minWidth: 88, flexDirection: 'row' } as const

type GalleryFrameProps = {
  /** The three places of the top bar. */
  start: ReactNode
  title?: ReactNode
  end?: ReactNode
  statusBar?: StatusBarLook
  children: ReactNode
}

/** The black screen of the galleries, the same in both themes. It lies above the tabs and keeps its own insets. */
export function GalleryFrame({ start, title, end, statusBar = onBlack, children }: GalleryFrameProps) {
  const { top, bottom } = useSafeAreaInsets()
  const sides = useSideInsets()
  useEscape(goBack)
  return (
    <View style={{ flex: 1, paddingBottom: bottom, backgroundColor: colors.black }}>
      <StatusBar translucent barStyle={statusBar.content} backgroundColor={statusBar.background} />
      <View style={{ height: top, backgroundColor: statusBar.background }} />
      <View style={[{ flex: 1 }, sides]}>
        <View style={{ flexDirection: 'row', alignItems: 'center', padding: 8 }}>
          <View style={side}>{start}</View>
          {title && (
            <View accessible role="heading" style={{ flexShrink: 1, alignItems: 'center' }}>
              {title}
            </View>
          )}
          <View style={[side, { justifyContent: 'flex-end' }]}>{end}</View>
        </View>
        {children}
      </View>
    </View>
  )
}

type BarButtonProps = Pick<IconButtonProps, 'label' | 'onPress' | 'testID'> & {
  icon: ComponentType<{ width?: number; height?: number; color?: string }>
}

export const BarButton = ({ icon: Icon, ...button }: BarButtonProps) => (
  <IconButton {...button}>
    <Icon width={20} height={20} color={colors.white} />
  </IconButton>
)
