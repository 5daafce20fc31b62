import type { ComponentType } from 'react'
import type { RouteName } from '@/constants/routes'

/** The screens of an area. Each is loaded when it is first opened, so that the start does not wait for it. */
export type ScreenTable = { readonly [Name in RouteName]?: () => Promise<ComponentType> }
