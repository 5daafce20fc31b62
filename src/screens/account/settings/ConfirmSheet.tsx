import { BottomSheetScrollView } from '@gorhom/bottom-sheet'
import type { RefObject } from 'react'
import { Pressable, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { Text } from '@/components/primitives/Text'
import { BaseSheet } from '@/components/sheets/BaseSheet'
import type { SheetHandle } from '@/components/sheets/Sheet'
import { useSheetKeys } from '@/components/sheets/useSheetKeys'
import { translate } from '@/i18n/translate'
import { useTheme } from '@/theme/ThemeProvider'

type Question = { question: string; action: string; onConfirm: () => void }

/** Asks before something that can't be undone. Either answer closes it. */
export function ConfirmSheet({ ref, ...question }: Question & { ref: RefObject<SheetHandle | null> }) {
  return (
    <BaseSheet ref={ref} handleComponent={null} backgroundStyle={{ backgroundColor: 'transparent' }}>
      <Cards {...question} close={() => ref.current?.close()} />
    </BaseSheet>
  )
}

function Cards({ question, action, onConfirm, close }: Question & { close: () => void }) {
  const { colors, isDark } = useTheme()
  const { bottom } = useSafeAreaInsets()
  const frame = useSheetKeys(close)
  const card = { borderRadius: 12, backgroundColor: isDark ? colors.backgroundBackground1 : colors.white }
  const confirm = () => {
    close()
    onConfirm()
  }

  return (
    <BottomSheetScrollView>
      <View
        ref={frame}
        role="alertdialog"
        aria-modal
        aria-label={question}
        accessibilityViewIsModal
        style={{ gap: 10, paddingHorizontal: 10, paddingBottom: 16 + bottom }}
      >
        <View style={card}>
          <Text variant="F400P14lh20" textAlign="center" padding="m">
            {question}
          </Text>
          <Pressable
            role="button"
            onPress={confirm}
            style={[button, { borderTopWidth: 1, borderColor: colors.borderLight }]}
          >
            <Text variant="F400S16" color={isDark ? 'errorLight' : 'red'}>
              {action}
            </Text>
          </Pressable>
        </View>
        <Pressable role="button" onPress={close} style={[card, button]}>
          <Text variant="F400S16">{translate('Cancel')}</Text>
        </Pressable>
      </View>
    </BottomSheetScrollView>
  )
}

const button = { minHeight: 56, alignItems: 'center', justifyContent: 'center', padding: 8 } as const
