import { View } from 'react-native'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { ErrorNotice } from '@/components/loading/ErrorNotice'
import { Text } from '@/components/primitives/Text'
import { PurchaseStatusIcon } from '@/constants/orderStatus'
import { translate } from '@/i18n/translate'
import { CheckNewIcon, WarningIcon } from '@/icons'
import type { TimelineEntry } from '@/state/records'
import { Avatar, Box, Heading } from '../parts'

type HistoryProps = {
  entries: readonly TimelineEntry[]
  dateOf: (timestamp: string) => string
  carrier: string | undefined
  /** On the buyer's page: who has filed the reports that the seller does not respond. */
  reporter?: string
  /** Given when the last load of the history has failed. */
  onRetry?: () => void
}

/** The messages and events of a sale, in the given order. */
export function History({ entries, onRetry, ...props }: HistoryProps) {
  return (
    <Box style={{ gap: 16 }}>
      <Heading>{translate('OrderHistory')}</Heading>
      {onRetry && <ErrorNotice onRetry={onRetry} />}
      {entries.map((entry, place) => (
        <Entry key={place} entry={entry} {...props} />
      ))}
    </Box>
  )
}

function Entry({
  entry,
  dateOf,
  carrier,
  reporter,
}: Omit<HistoryProps, 'entries'> & { entry: TimelineEntry }) {
  const { type } = entry
  const message = entry.message ?? ''
  const isOwnReport = type === 'seller not responding' && reporter !== undefined
  const actor = isOwnReport
    ? reporter
    : type === 'locked'
      ? translate('VellomiStaff')
      : entry.from?.username || entry.actor?.username
  const body =
    type === 'message' ? message : type === 'tracking' ? ` ${message} [${carrier ?? ''}]` : undefined

  return (
    <View style={{ flexDirection: 'row', gap: 12 }}>
      <View style={{ minWidth: 28, alignItems: 'center' }}>
        <EntryIcon entry={entry} isWarning={isOwnReport} />
      </View>
      <View style={{ flex: 1, gap: 2 }}>
        <Text variant="textSecondarySmall">{dateOf(entry.timestamp)}</Text>
        <Text variant="F400P14lh20" selectable>
          <Text fontWeight="700">{actor}</Text> {/* Replaces the name with which the message begins. */}
          {body === undefined && message.slice(message.indexOf(' ') + 1)}
        </Text>
        {!!body && (
          <Text variant="F400P14lh20" selectable>
            {body}
          </Text>
        )}
      </View>
    </View>
  )
}

function EntryIcon({ entry, isWarning }: { entry: TimelineEntry; isWarning: boolean }) {
  const colors = useThemeColors()
  if (entry.type === 'status') return PurchaseStatusIcon(entry.status_id, true)

  const frame = [circle, { borderColor: colors.borderMedium }]
  if (entry.type === 'message')
    return (
      <View accessible role="img" aria-label={entry.message || entry.from?.username} style={frame}>
        <Avatar source={entry.from?.avatar_url} size={24} />
      </View>
    )
  const Icon = isWarning ? WarningIcon : CheckNewIcon
  return (
    <View style={frame}>
      <Icon width={12} height={12} color={colors.textSecondary} />
    </View>
  )
}

const circle = {
  width: 24,
  height: 24,
  alignItems: 'center',
  justifyContent: 'center',
  overflow: 'hidden',
  borderWidth: 1,
  borderRadius: 12,
} as const
