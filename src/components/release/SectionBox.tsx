import type { ReactNode } from 'react'
import { View } from 'react-native'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { ErrorNotice } from '@/components/loading/ErrorNotice'
import { Loader } from '@/components/loading/Loader'
import type { Loaded } from '@/components/loading/Page'
import { Text } from '@/components/primitives/Text'

type SectionBoxProps = {
  title: string
  /** A darker band, for a box that stands alone among open sections. */
  standsOut?: boolean
  children: ReactNode
}

/** A section in a box, with its title in a band. */
export function SectionBox({ title, standsOut, children }: SectionBoxProps) {
  const colors = useThemeColors()
  return (
    <View style={{ borderWidth: 1, borderRadius: 8, borderColor: colors.borderLight, overflow: 'hidden' }}>
      <Text
        role="heading"
        variant="F700S18"
        textAlign="center"
        color={standsOut ? 'lockedBlack' : 'textPrimary'}
        style={{ padding: 14, backgroundColor: standsOut ? colors.CECDC6 : colors.backgroundBackground1 }}
      >
        {title}
      </Text>
      {children}
    </View>
  )
}

type Part = Omit<Loaded<unknown>, 'data'> & { data?: unknown }

type WhenLoadedProps = { part: Part; message?: string; children: ReactNode }

/**
 * Shows a loader or a notice for a part that is still loading or has failed, which would otherwise look empty. If only a
 * reload has failed, the old content stays below the notice.
 */
export function WhenLoaded({ part, message, children }: WhenLoadedProps) {
  if (part.isLoading)
    return <Loader size="small" wrapperStyle={{ height: 120, backgroundColor: 'transparent' }} />
  if (!part.hasFailed) return children
  return (
    <>
      <View style={{ padding: 12 }}>
        <ErrorNotice message={message} error={part.error} onRetry={() => void part.retry()} />
      </View>
      {!!part.data && children}
    </>
  )
}

/** The line above a row or the footer of a section. */
export const useTopBorder = () => ({ borderTopWidth: 1, borderColor: useThemeColors().borderLight })
