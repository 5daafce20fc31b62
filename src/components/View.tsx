import { createBox } from '@shopify/restyle'
import type { ComponentProps } from 'react'
import type { AppTheme } from '@/theme/ThemeProvider'

export const View = createBox<AppTheme>()

export type ViewProps = ComponentProps<typeof View>
