import { BottomSheetView } from '@gorhom/bottom-sheet'
import { useEffect, useRef } from 'react'
import { View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { CommonImage } from '@/components/images/CommonImage'
import { Loader } from '@/components/loading/Loader'
import { Text } from '@/components/primitives/Text'
import { BaseSheet } from '@/components/sheets/BaseSheet'
import type { SheetHandle } from '@/components/sheets/Sheet'
import { useBarcodeSearchLazyQuery } from '@/core/graphqlDocuments'
import { translate } from '@/i18n/translate'
import { CheckCircleIcon } from '@/icons'

const NoBackdrop = () => null

/** The code that was read and its first match, for the moment in which the camera stops. */
export function PreviewSheet({ code }: { code: string }) {
  const colors = useThemeColors()
  const { bottom } = useSafeAreaInsets()
  const sheet = useRef<SheetHandle>(null)
  const [search, { data }] = useBarcodeSearchLazyQuery({ fetchPolicy: 'network-only' })

  useEffect(() => {
    void search({
      variables: { search: code, perPage: 1, orderBy: { field: 'RELEVANCE', direction: 'DESC' } },
    })
    sheet.current?.open()
  }, [search, code])

  const result = data?.search?.results?.[0]?.result
  const release = result && ('keyRelease' in result ? result.keyRelease : 'title' in result ? result : null)
  return (
    <BaseSheet ref={sheet} handleComponent={null} backdropComponent={NoBackdrop} enablePanDownToClose={false}>
      <BottomSheetView>
        <View style={{ gap: 16, padding: 16, paddingBottom: 16 + bottom }}>
          <View style={row}>
            <CheckCircleIcon width={24} height={24} color={colors.successMain} />
            <Text variant="F700S16" color="successMain" numberOfLines={2} flexShrink={1}>
              {code}
            </Text>
          </View>
          <View
            style={[row, { padding: 12, borderRadius: 4, borderWidth: 1, borderColor: colors.borderLight }]}
          >
            <CommonImage
              source={release?.images?.edges[0]?.node?.thumbnail?.sourceUrl}
              style={{ width: 80, height: 80 }}
            />
            <View style={{ flex: 1, gap: 4 }}>
              <Text variant="F500S16" numberOfLines={2}>
                {release?.title}
              </Text>
              <Text variant="F400S14" numberOfLines={1}>
                {release?.primaryArtists?.[0]?.displayName}
              </Text>
            </View>
          </View>
          <View style={[row, { justifyContent: 'center' }]}>
            <Loader size="small" wrapperStyle={{ height: 25 }} />
            <Text variant="F400S14">{translate('LoadingResults')}</Text>
          </View>
        </View>
      </BottomSheetView>
    </BaseSheet>
  )
}

const row = { flexDirection: 'row', alignItems: 'center', gap: 12 } as const
