import { BottomSheetScrollView } from '@gorhom/bottom-sheet'
import { useImperativeHandle, useRef, useState, type Ref } from 'react'
import { Pressable, useWindowDimensions, View, type ImageRequireSource } from 'react-native'
import { CloseButton } from '@/components/buttons/CloseButton'
import { Arrow, TextLink } from '@/components/buttons/TextLink'
import { CommonImage } from '@/components/images/CommonImage'
import { Text } from '@/components/primitives/Text'
import { useTopBorder } from '@/components/release/SectionBox'
import { BaseSheet } from '@/components/sheets/BaseSheet'
import type { SheetHandle } from '@/components/sheets/Sheet'
import { useSheetKeys } from '@/components/sheets/useSheetKeys'

type Details = {
  title: string
  lines: readonly (string | null | undefined)[]
  cover: string | null | undefined
  placeholder: ImageRequireSource
  open: () => void
  /** Without it a tap on the cover only closes the card. */
  coverOpens?: boolean
  link?: { label: string; open: () => void }
}

export type CoverCardHandle = { show: (details: Details) => void }

/** Shows what release a cover belongs to, after a long press on it. */
export function CoverCard({ ref }: { ref: Ref<CoverCardHandle> }) {
  const sheet = useRef<SheetHandle>(null)
  const [details, setDetails] = useState<Details>()
  const { height } = useWindowDimensions()
  useImperativeHandle(ref, () => ({
    show: (shown) => {
      setDetails(shown)
      sheet.current?.open()
    },
  }))

  return (
    <BaseSheet
      ref={sheet}
      enableDynamicSizing
      detached
      closesOnTurn
      maxDynamicContentSize={height * 0.8}
      bottomInset={height / 7}
      style={{ marginHorizontal: 24 }}
      backgroundStyle={{ borderRadius: 8 }}
      handleComponent={null}
    >
      <BottomSheetScrollView>
        {details && (
          <Card {...details} coverHeight={Math.min(300, height / 2.3)} close={() => sheet.current?.close()} />
        )}
      </BottomSheetScrollView>
    </BaseSheet>
  )
}

type CardProps = Details & { coverHeight: number; close: () => void }

function Card({ title, lines, cover, placeholder, open, coverOpens, link, coverHeight, close }: CardProps) {
  const frame = useSheetKeys(close)
  const topBorder = useTopBorder()
  const closeAnd = (then: () => void) => () => {
    close()
    then()
  }
  return (
    <View ref={frame} role="dialog" aria-modal aria-label={title} accessibilityViewIsModal>
      <CloseButton onPress={close} style={{ alignSelf: 'flex-end' }} />
      <Pressable
        accessible={false}
        tabIndex={-1}
        onPress={coverOpens ? closeAnd(open) : close}
        style={{ paddingHorizontal: 16 }}
      >
        <CommonImage
          source={cover}
          defaultSource={placeholder}
          resizeMode="cover"
          style={{ height: coverHeight }}
        />
      </Pressable>
      <Pressable
        role="button"
        onPress={closeAnd(open)}
        style={{ flexDirection: 'row', alignItems: 'center', gap: 8, padding: 16 }}
      >
        <View style={{ flex: 1, gap: 4 }}>
          <Text variant="F400S14" color="textPrimary" numberOfLines={1}>
            {title}
          </Text>
          {lines.map((line, index) => (
            <Text key={index} variant="textSecondarySmall" numberOfLines={1}>
              {line}
            </Text>
          ))}
        </View>
        <Arrow points="right" />
      </Pressable>
      {link && <TextLink label={link.label} onPress={closeAnd(link.open)} style={topBorder} />}
    </View>
  )
}
