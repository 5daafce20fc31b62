import { useState, type ReactNode } from 'react'
import { Pressable, View } from 'react-native'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { TabScrollView } from '@/components/lists/TabScrollView'
import { Page } from '@/components/loading/Page'
import { AccessibleFootnotes } from '@/components/markup/AccessibleFootnotes'
import { showErrorMessage } from '@/components/notices/flashMessages'
import { toggleProps } from '@/components/primitives/accessibilityProps'
import { Text, type TextVariant } from '@/components/primitives/Text'
import { canOpenOutside, LinkHelper } from '@/components/routing/LinkHelper'
import { IconsLinks } from '@/constants/linkIcons'
import { translate } from '@/i18n/translate'
import { CaretDownIcon, ExternalLinkIcon, ShowLessIcon } from '@/icons'
import type { ProfileRecord } from '@/state/records'
import { formatRenderHTML } from '@/utils/textFunctions'
import { ProfileText } from '../shared/ProfileText'
import type { ProfileLink } from './profileLinks'

const SHOWN_AT_FIRST = 10

type ProfilePageProps = { record: ProfileRecord; toast: ReactNode; children: ReactNode }

/** The frame of an artist's or a label's full profile, which begins with the about text. */
export function ProfilePage({ record: { name, profile, profile_html }, toast, children }: ProfilePageProps) {
  return (
    <Page hasCart title={`${name} ${translate('Profile').toLowerCase()}`}>
      <TabScrollView showsVerticalScrollIndicator={false} contentContainerStyle={{ gap: 24, padding: 16 }}>
        {!!profile && (
          <Block title={translate('About')} variant="F700S18">
            {profile_html ? (
              <ProfileText
                html={formatRenderHTML(profile_html)
                  ?.map((piece) => `<p>${piece}</p>`)
                  .join('')}
              />
            ) : (
              <PlainText text={profile} />
            )}
            <AccessibleFootnotes htmlContent={profile_html ?? ''} />
          </Block>
        )}
        {children}
      </TabScrollView>
      {toast}
    </Page>
  )
}

type BlockProps = { title: string; variant?: TextVariant; gap?: number; children: ReactNode }

export const Block = ({ title, variant = 'F700S16', gap = 8, children }: BlockProps) => (
  <View style={{ gap }}>
    <Text role="heading" variant={variant} color="textPrimary">
      {title}
    </Text>
    {children}
  </View>
)

export const PlainText = ({ text }: { text: string }) => (
  <Text variant="F400S16" color="textPrimary" lineHeight={22}>
    {text}
  </Text>
)

/** The name of another artist or label. */
export function NameChip({ name, onPress }: { name: string; onPress: () => void }) {
  const backgroundColor = useThemeColors().backgroundBackground1
  return (
    <Pressable
      role="button"
      onPress={onPress}
      style={[line, { paddingHorizontal: 12, borderRadius: 4, backgroundColor }]}
    >
      <Text variant="F400S16" color="textPrimary" textDecorationLine="underline" flexShrink={1}>
        {name}
      </Text>
    </Pressable>
  )
}

/** The first ten of some rows, and a toggle for the rest. */
export function FirstTen({ rows, moreLabel }: { rows: readonly ReactNode[]; moreLabel: string }) {
  const colors = useThemeColors()
  const [showsAll, setShowsAll] = useState(false)
  const Icon = showsAll ? ShowLessIcon : CaretDownIcon
  return (
    <>
      {showsAll ? rows : rows.slice(0, SHOWN_AT_FIRST)}
      {rows.length > SHOWN_AT_FIRST && (
        <Pressable {...toggleProps(showsAll)} onPress={() => setShowsAll(!showsAll)} style={line}>
          <Text variant="F500S14" textDecorationLine="underline">
            {showsAll ? translate('ShowLess') : moreLabel}
          </Text>
          <Icon width={10} height={10} color={colors.textPrimary} />
        </Pressable>
      )}
    </>
  )
}

export function LinkRow({ url, text, suffix }: ProfileLink) {
  const colors = useThemeColors()
  const open = async () =>
    (await canOpenOutside(url).catch(() => false)) ? LinkHelper(url) : showErrorMessage("Can't open URL")
  return (
    <Pressable
      role="link"
      aria-label={`${text || url} ${suffix}`.trim()}
      onPress={() => void open()}
      style={line}
    >
      <IconsLinks link={url} />
      <Text variant="F400S14" color="linkPrimaryEnabled" textDecorationLine="underline" flexShrink={1}>
        {text}
      </Text>
      <ExternalLinkIcon color={colors.textPrimary} />
      {!!suffix && (
        <Text variant="F400S14" color="textSecondary" numberOfLines={1} flexShrink={1}>
          {suffix}
        </Text>
      )}
    </Pressable>
  )
}

const line = {
  flexDirection: 'row',
  alignItems: 'center',
  alignSelf: 'flex-start',
  gap: 8,
  minHeight: 44,
  maxWidth: '100%',
} as const
