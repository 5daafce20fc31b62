import { Fragment, useState, type ReactNode } from 'react'
import { Platform, Pressable, View } from 'react-native'
import { Button, compact } from '@/components/buttons/Button'
import { KeyboardAwareScrollView } from '@/components/forms/keyboard'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import type { NotesFold } from '@/components/marketplace/SoldItemCard'
import { Text } from '@/components/primitives/Text'
import { LinkHelper } from '@/components/routing/LinkHelper'
import { openScreen } from '@/components/routing/navigate'
import { NAVBAR_HEIGHT } from '@/constants/layout'
import { PurchaseStatusIcon, type ProgressStep } from '@/constants/orderStatus'
import { ROUTES } from '@/constants/routes'
import { translate } from '@/i18n/translate'
import type { MarketplaceOrder } from '@/state/records'
import { Heading } from '../parts'

// What the pages of a purchase and of an order have in common.

export const SaleScrollView = ({ children }: { children: ReactNode }) => (
  <KeyboardAwareScrollView
    showsVerticalScrollIndicator={false}
    keyboardShouldPersistTaps="handled"
    // A browser takes every scroll for a drag, also its own to the focused field.
    keyboardDismissMode={Platform.OS === 'web' ? 'none' : 'on-drag'}
    bottomOffset={80}
    contentContainerStyle={{ gap: 16, padding: 16, paddingBottom: NAVBAR_HEIGHT + 5 }}
  >
    {children}
  </KeyboardAwareScrollView>
)

type StatusBlockProps = { steps: readonly ProgressStep[]; heading: string | undefined; sentence?: string }

/** The progress line, and below it the status in words. */
export function StatusBlock({ steps, heading, sentence }: StatusBlockProps) {
  const colors = useThemeColors()
  return (
    <View style={{ alignItems: 'center', gap: 12, paddingVertical: 8 }}>
      <View aria-hidden style={{ flexDirection: 'row', alignItems: 'center' }}>
        {steps.map(({ id, name, isActive }, place) => (
          <Fragment key={name}>
            {place > 0 && <View style={{ width: 16, height: 2, backgroundColor: colors.borderMedium }} />}
            {PurchaseStatusIcon(id, !isActive)}
          </Fragment>
        ))}
      </View>
      {!!heading && (
        <Text variant="F700S24" accessibilityRole="header" textAlign="center">
          {heading}
        </Text>
      )}
      {!!sentence && (
        <Text variant="F400S14lh20" textAlign="center">
          {sentence}
        </Text>
      )}
    </View>
  )
}

/** "Order Details", with the way to the feedback while it may be left. */
export const DetailsHead = ({ onFeedback, testID }: { onFeedback?: () => void; testID?: string }) => (
  <View
    style={{
      flexDirection: 'row',
      flexWrap: 'wrap',
      alignItems: 'center',
      justifyContent: 'space-between',
      gap: 8,
    }}
  >
    <Heading>{translate('OrderDetails')}</Heading>
    {onFeedback && (
      <Button
        {...compact}
        variant="outline"
        label={translate('SendFeedback')}
        textProps={{ fontSize: 14, lineHeight: 18 }}
        testID={testID}
        onPress={onFeedback}
      />
    )}
  </View>
)

type PersonLineProps = { userName: string; picture: ReactNode; rating?: string; onOpen: () => void }

/** The other side of the sale. A tap opens the profile. */
export const PersonLine = ({ userName, picture, rating, onOpen }: PersonLineProps) => (
  <Pressable
    role="button"
    onPress={() => {
      onOpen()
      openScreen(ROUTES.PUBLIC_PROFILE, { userName })
    }}
    style={{ flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 44, marginVertical: -8 }}
  >
    {picture}
    <Text variant="F400P14lh20" flexShrink={1}>
      {userName} <Text fontWeight="700">{rating}</Text>
    </Text>
  </Pressable>
)

/** Where the parcel goes, and what the buyer has asked for. */
export function Delivery({
  sale,
}: {
  sale: Pick<MarketplaceOrder, 'shipping_address' | 'additional_instructions'>
}) {
  const blocks = [
    { heading: translate('ShipTo'), text: sale.shipping_address },
    { heading: translate('AdditionalInstructions'), text: sale.additional_instructions },
  ]
  return blocks.map(
    ({ heading, text }) =>
      !!text && (
        <View key={heading} style={{ gap: 4, marginTop: 4 }}>
          <Heading>{heading}</Heading>
          <Text variant="F400P14lh20" selectable>
            {text}
          </Text>
        </View>
      ),
  )
}

export function useNotesFold(): NotesFold {
  const [isOpen, setOpen] = useState(false)
  return { isOpen, toggle: () => setOpen(!isOpen) }
}

/** Opens an address that came with a reply, which must be that of a web page. */
export const openWebPage = (address: string | undefined) =>
  void LinkHelper(address && /^https?:/i.test(address) ? address : '')
