import { BottomSheetScrollView } from '@gorhom/bottom-sheet'
import { useIsFocused } from '@react-navigation/native'
import { useEffect, useEffectEvent, useImperativeHandle, useRef, useState, type Ref } from 'react'
import { Pressable, useWindowDimensions, View } from 'react-native'
import { BaseSheet } from '@/components/sheets/BaseSheet'
import type { SheetHandle } from '@/components/sheets/Sheet'
import { CloseButton } from '@/components/buttons/CloseButton'
import { CommonImage } from '@/components/images/CommonImage'
import { facetLabel } from '@/components/filters/facetSelection'
import { useFontScale } from '@/components/hooks/useFontScale'
import { useSignedInName } from '@/components/hooks/useSignedInName'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { openOnTab } from '@/components/routing/navigate'
import { openRelease } from '@/components/routing/openPage'
import { Text } from '@/components/primitives/Text'
import { useSheetKeys } from '@/components/sheets/useSheetKeys'
import { Images } from '@/constants/images'
import { ROUTES } from '@/constants/routes'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { useStoredBoolean } from '@/core/storage'
import { translate } from '@/i18n/translate'
import { AngleRightIcon, EditDarkIcon } from '@/icons'
import type { CollectionItem, CollectionRelease } from '@/mirror/schema'
import { useRealm } from '@/mirror/useRealmContext'
import { device } from '@/platform/device'
import { shake } from '@/platform/shake'

/** Without an item, `open` shows a random one. It returns `false` if there is none. */
export type RandomItemHandle = { open: (item?: CollectionItem) => boolean; close: () => void }

/**
 * A card with one copy of the collection. It comes when the phone is shaken while the screen that mounts it is in
 * front.
 */
export function RandomCollectionItemModal({ ref }: { ref?: Ref<RandomItemHandle> }) {
  const sheet = useRef<SheetHandle>(null)
  const [item, setItem] = useState<CollectionItem>()
  const draw = useRandomDraw()
  const { cardHeight, coverHeight, margin } = useCardSize()
  const close = () => sheet.current?.close()

  const open = (chosen = draw()) => {
    if (!chosen) return false
    setItem(chosen)
    sheet.current?.open()
    return true
  }
  useImperativeHandle(ref, () => ({ open, close }))
  useShake(() => open())

  return (
    <BaseSheet
      ref={sheet}
      name="random-collection"
      enableDynamicSizing
      detached
      closesOnTurn
      maxDynamicContentSize={cardHeight}
      bottomInset={margin}
      style={{ marginHorizontal: 16 }}
      backgroundStyle={{ borderRadius: 16 }}
      handleComponent={null}
      onClose={() => setItem(undefined)}
    >
      <BottomSheetScrollView>
        {item?.release && <Card release={item.release} coverHeight={coverHeight} close={close} />}
      </BottomSheetScrollView>
    </BaseSheet>
  )
}

/** The height of all that the card shows besides the cover. */
const AROUND_COVER = 220

/** The card stands in the middle and takes at most 85 percent of the window. The cover shrinks before the text scrolls. */
function useCardSize() {
  const { height } = useWindowDimensions()
  const around = AROUND_COVER * useFontScale()
  const coverHeight = Math.max(64, Math.min(320, height * 0.85 - around))
  const cardHeight = Math.min(height * 0.85, coverHeight + around)
  return { cardHeight, coverHeight, margin: (height - cardHeight) / 2 }
}

function useRandomDraw() {
  const realm = useRealm()
  return () => {
    void logEvent(AnalyticsGeneralEventKey.COLLECTION_RANDOM_ITEM)
    const items = realm.objects('CollectionItem')
    return items[Math.floor(Math.random() * items.length)]
  }
}

/** The user can switch this off. One shake of the hand is often felt as several. */
function useShake(onShake: () => void) {
  const [isOn = true] = useStoredBoolean('randomItem')
  const isFocused = useIsFocused()
  const userName = useSignedInName()
  const isWanted = isOn && isFocused && !!userName && !device.isEmulator
  const last = useRef(0)
  const shaken = useEffectEvent(() => {
    if (Date.now() - last.current < 1000) return
    last.current = Date.now()
    onShake()
  })
  useEffect(() => (isWanted ? shake.onShake(() => shaken()) : undefined), [isWanted])
}

const inBrackets = (text: string | null | undefined) => (text ? ` (${text})` : '')

type CardProps = { release: CollectionRelease; coverHeight: number; close: () => void }

function Card({ release, coverHeight, close }: CardProps) {
  const colors = useThemeColors()
  const frame = useSheetKeys(close)
  const [format] = release.formats
  const lines = [
    release.primaryArtists[0]?.displayName,
    facetLabel(release.released || '--') + inBrackets(release.labelString),
    facetLabel(release.formatString || '--') + inBrackets(format?.description.join(', ')),
  ]

  const showRelease = () => {
    close()
    const id = release.vellomiId
    void logEvent(AnalyticsGeneralEventKey.COLLECTION_CLICK_RANDOM_ITEM, { item_id: id })
    openRelease(id, (name, params) => openOnTab(ROUTES.EXPLORE_TAB, name, params))
  }
  const openNotes = () => {
    close()
    openOnTab(ROUTES.COLLECTION_TAB, ROUTES.COLLECTION_DETAILS, { release })
  }

  return (
    <View ref={frame} role="dialog" aria-modal aria-label={release.title} accessibilityViewIsModal>
      <CloseButton onPress={close} style={{ alignSelf: 'flex-end' }} />
      <Pressable
        role="button"
        aria-label={`View release: ${release.title}`}
        onPress={showRelease}
        style={{ paddingHorizontal: 16 }}
      >
        <CommonImage
          source={release.images?.edges[0]?.node?.thumbnail?.sourceUrl}
          defaultSource={Images.DefaultLabel}
          style={{ height: coverHeight }}
        />
      </Pressable>
      <Pressable
        role="button"
        aria-label={`View release: ${release.title}`}
        onPress={showRelease}
        style={{ flexDirection: 'row', alignItems: 'center', gap: 8, padding: 16 }}
      >
        <View style={{ flex: 1, gap: 2 }}>
          <Text variant="F400S14" color="textPrimary" numberOfLines={1}>
            {release.title}
          </Text>
          {lines.map((line, index) => (
            <Text key={index} variant="F400S12" color="textSecondary" numberOfLines={1}>
              {line}
            </Text>
          ))}
        </View>
        <AngleRightIcon color={colors.textPrimary} />
      </Pressable>
      <View style={{ height: 1, marginHorizontal: 16, backgroundColor: colors.borderLight }} />
      <Pressable
        role="button"
        onPress={openNotes}
        style={{ flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 52, paddingHorizontal: 16 }}
      >
        <EditDarkIcon color={colors.textPrimary} />
        <Text variant="F400S14">{translate('ViewMyNotes')}</Text>
      </Pressable>
    </View>
  )
}
