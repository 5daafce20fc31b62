import { useNavigation } from '@react-navigation/native'
import { useEffect, useRef } from 'react'
import { View } from 'react-native'
import { ErrorHandlerModal } from '@/components/notices/ErrorHandlerModal'
import { goBack } from '@/components/routing/navigate'
import { BaseSheet } from '@/components/sheets/BaseSheet'
import type { SheetHandle } from '@/components/sheets/Sheet'
import { useSheetKeys } from '@/components/sheets/useSheetKeys'
import { translate } from '@/i18n/translate'

/** Says that there is no such release. However the user closes it, the page behind it closes, too. */
export function NotFoundSheet() {
  const navigation = useNavigation()
  const sheet = useRef<SheetHandle>(null)
  useEffect(() => sheet.current?.open(), [])

  return (
    <BaseSheet
      ref={sheet}
      detached
      snapPoints={['70%']}
      enableDynamicSizing={false}
      enablePanDownToClose={false}
      // On Android it would take the drags that scroll a card with large text.
      enableContentPanningGesture={false}
      bottomInset={100}
      handleComponent={null}
      style={{ marginHorizontal: 16 }}
      // Only the card is visible.
      backgroundStyle={{ backgroundColor: 'transparent' }}
      // A sheet also closes when another screen opens above it, which must stay, and when it is unmounted because the
      // release could be loaded after all. Then the ref is empty.
      onClose={() => sheet.current && navigation.isFocused() && goBack()}
    >
      <Card close={() => sheet.current?.close()} />
    </BaseSheet>
  )
}

function Card({ close }: { close: () => void }) {
  const frame = useSheetKeys(close)
  return (
    <View
      ref={frame}
      role="dialog"
      aria-modal
      aria-label={translate('RecordScratch')}
      accessibilityViewIsModal
      style={{ flex: 1 }}
    >
      <ErrorHandlerModal
        title={translate('RecordScratch')}
        message={translate('ReleaseNotFoundDetails')}
        onClose={close}
        firstButtonText={translate('Go_Back')}
        firstButtonClickHandler={close}
      />
    </View>
  )
}
