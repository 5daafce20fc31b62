import type { ReactNode } from 'react'
import { View } from 'react-native'
import { useCartIcon } from '@/components/headers/CartButton'
import { CommonHeader } from '@/components/headers/CommonHeader'
import { CommonHeadLine } from '@/components/headers/CommonHeadLine'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { ErrorNotice } from './ErrorNotice'
import { ErrorView } from './ErrorView'
import { Loader } from './Loader'

/** What `useLoaded` and `loadedQuery` return. For a slice, build it by hand. */
export type Loaded<Data> = {
  data: Data | null | undefined
  isLoading: boolean
  /** Whether the newest load has failed. Pass false if the content handles failed reloads itself. */
  hasFailed: boolean
  /** The error with which it has failed. */
  error?: unknown
  retry: () => unknown
}

type Frame = {
  /** In the header bar. */
  title?: string
  hasCart?: boolean
  /** Replaces the usual header bar. It must have a way back. */
  header?: ReactNode
  /** The large title below the bar. */
  headline?: string
}

type Content<Data> =
  | { loaded?: undefined; children: ReactNode; errorMessage?: undefined; contentHasHeader?: undefined }
  | {
      loaded: Loaded<Data>
      children: (data: Data) => ReactNode
      errorMessage?: string
      /** The content draws its own header; this one stands only above the loader and the failure. */
      contentHasHeader?: boolean
    }

/**
 * The frame of a screen: background, header and content. With `loaded`, it shows the loader or the failure until there is
 * a record. A failed reload keeps the record and says so above it.
 */
export function Page<Data>(props: Frame & Content<Data>) {
  const { title, hasCart, headline, loaded } = props
  const usualHeader = hasCart ? <HeaderWithCart title={title} /> : <CommonHeader titleText={title} />
  const header = props.header === undefined ? usualHeader : props.header
  const colors = useThemeColors()
  const hasData = loaded?.data !== undefined && loaded.data !== null

  return (
    <View style={{ flex: 1, backgroundColor: colors.backgroundDefault }}>
      {!(props.contentHasHeader && hasData) && header}
      {headline !== undefined && <CommonHeadLine headLineTitle={headline} />}
      {props.loaded ? loadedContent(props.loaded, props.children, props.errorMessage) : props.children}
    </View>
  )
}

function loadedContent<Data>(loaded: Loaded<Data>, draw: (data: Data) => ReactNode, message?: string) {
  const { data, isLoading, hasFailed, error } = loaded
  const retry = () => void loaded.retry()
  if (data === undefined || data === null)
    return isLoading ? <Loader /> : <ErrorView message={message} error={error} onRetry={retry} />
  return (
    <>
      {hasFailed && !isLoading && (
        <View style={{ paddingHorizontal: 16, paddingVertical: 8 }}>
          <ErrorNotice message={message} error={error} onRetry={retry} />
        </View>
      )}
      {draw(data)}
    </>
  )
}

function HeaderWithCart({ title }: { title?: string }) {
  return <CommonHeader titleText={title} {...useCartIcon()} />
}
