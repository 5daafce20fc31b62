import { useState, type ReactNode } from 'react'
import { Pressable, View } from 'react-native'
import { IconButton } from '@/components/buttons/IconButton'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { ReleaseLines } from '@/components/marketplace/ReleaseLines'
import { warning } from '@/components/notices/noticeColors'
import { Text } from '@/components/primitives/Text'
import { openScreen } from '@/components/routing/navigate'
import { openCopiesForSale } from '@/components/routing/openPage'
import { ROUTES } from '@/constants/routes'
import { translate } from '@/i18n/translate'
import { ArrowUpDownIcon, CloseIcon, ErrorIcon } from '@/icons'
import type { ModifiedCartRelease } from '@/state/records'
import { useTheme } from '@/theme/ThemeProvider'
import { formatCount } from '@/utils/formatCount'

const SHOWN_AT_FIRST = 3

export function SetUpAddressBanner({ onClose }: { onClose: () => void }) {
  return (
    <Warning title={translate('SetUpAddressText')} onClose={onClose}>
      <Pressable role="link" onPress={() => openScreen(ROUTES.SHIPPING_ADDRESS)} style={control}>
        <Text variant="F500S14" textDecorationLine="underline" flexShrink={1}>
          {translate('SetUpAddressLink')}
        </Text>
      </Pressable>
    </Warning>
  )
}

type GoneItemsBannerProps = { releases: readonly ModifiedCartRelease[]; onClose: () => void }

/** What was taken out of the cart. A tap leads to the other copies of that release. */
export function GoneItemsBanner({ releases, onClose }: GoneItemsBannerProps) {
  const colors = useThemeColors()
  const [isExpanded, setExpanded] = useState(false)
  const shown = isExpanded ? releases : releases.slice(0, SHOWN_AT_FIRST)
  return (
    <Warning title={translate('ItemGotAway')} onClose={onClose}>
      <Text variant="F400P14lh20" paddingBottom="s">
        {translate(releases.length === 1 ? 'RemovedCardItemText' : 'MultipleRemovedCardItemText')}
      </Text>
      {shown.map((release, place) => (
        <Pressable
          key={place}
          role="button"
          onPress={() => openCopiesForSale(release)}
          style={{ paddingVertical: 8 }}
        >
          <ReleaseLines
            {...release}
            artist={release.artists}
            label={release.labels}
            format={[release.formats?.[0]?.descriptions ?? []].flat().join(', ')}
            showsFormatLabel={false}
          />
        </Pressable>
      ))}
      {shown.length < releases.length && (
        <Pressable role="button" onPress={() => setExpanded(true)} style={control}>
          <Text variant="F500S14">{`Show ${formatCount(releases.length - shown.length)} more`}</Text>
          <ArrowUpDownIcon width={16} height={16} color={colors.textPrimary} />
        </Pressable>
      )}
    </Warning>
  )
}

function Warning({ title, onClose, children }: { title: string; onClose: () => void; children: ReactNode }) {
  const { colors, isDark } = useTheme()
  return (
    <View
      style={{
        borderRadius: 4,
        borderStartWidth: 4,
        borderColor: warning.fill,
        backgroundColor: isDark ? colors.backgroundBackground1 : warning.ground,
      }}
    >
      <View style={{ flexDirection: 'row', alignItems: 'flex-start', gap: 8, paddingStart: 12 }}>
        <View style={{ paddingTop: 12 }}>
          <ErrorIcon width={20} height={20} color={warning.fill} />
        </View>
        <Text variant="F700S14" lineHeight={20} flex={1} style={{ paddingVertical: 12 }}>
          {title}
        </Text>
        <IconButton label={translate('Close')} onPress={onClose}>
          <CloseIcon width={14} height={14} color={colors.textPrimary} />
        </IconButton>
      </View>
      <View style={{ paddingHorizontal: 12, paddingBottom: 4 }}>{children}</View>
    </View>
  )
}

const control = { flexDirection: 'row', alignItems: 'center', gap: 4, minHeight: 44 } as const
