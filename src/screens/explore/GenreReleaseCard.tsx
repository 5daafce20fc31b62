import { Pressable, View } from 'react-native'
import { CommonImage } from '@/components/images/CommonImage'
import { IconButton } from '@/components/buttons/IconButton'
import { Text } from '@/components/primitives/Text'
import { getCurrencySymbol } from '@/constants/currency'
import { Images } from '@/constants/images'
import { useSearchReleaseQuery, type SearchReleaseQueryVariables } from '@/core/graphqlDocuments'
import { translate } from '@/i18n/translate'
import { ShoppingBagIcon, ThreeDotIcon } from '@/icons'
import type { SearchResult } from '@/state/records'
import { useTheme } from '@/theme/ThemeProvider'

type GenreReleaseCardProps = {
  item: SearchResult
  /** In which currency the lowest price is told. */
  curr_abbr?: SearchReleaseQueryVariables['toCurrency']
  albumClickHandler: () => void
  copiesForSaleHandler?: () => void
  /** Without it the card has no menu button. */
  openMenuSheet?: () => void
}

/** A release in a list of the database, with what copies of it cost. */
export function GenreReleaseCard({
  item,
  curr_abbr: toCurrency = 'USD',
  albumClickHandler,
  copiesForSaleHandler,
  openMenuSheet,
}: GenreReleaseCardProps) {
  const { colors, isDark } = useTheme()
  const { data } = useSearchReleaseQuery({ variables: { vellomiId: item.id, toCurrency } })
  const copies = data?.release?.copiesForSale ?? 0
  const price = data?.release?.lowestPrice?.converted

  const [artist, title] = item.title.split(' - ')
  const labels = [item.label ?? []].flat().join(', ')
  const formats = item.formats?.map(({ name, descriptions = [] }) => `${name} • ${descriptions.join(', ')}`)
  const frame = {
    borderWidth: isDark ? 0 : 1,
    borderColor: colors.borderBase,
    backgroundColor: isDark ? colors.backgroundBackground1 : colors.backgroundDefault,
  }
  return (
    <View style={{ paddingBottom: 12 }}>
      <Pressable
        role="button"
        onPress={albumClickHandler}
        style={[frame, { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 12, paddingEnd: 42 }]}
      >
        <CommonImage
          source={item.thumb}
          defaultSource={Images.DefaultRelease}
          style={{ width: 80, height: 80 }}
        />
        <View style={{ flex: 1, gap: 4 }}>
          <Text variant="F400S14" color="textPrimary" numberOfLines={1}>
            {title?.trim() ?? item.title}
          </Text>
          {[artist, `${item.year || 0} • ${labels}`, formats?.join(', ')].map((line, index) => (
            <Text key={index} variant="F400S12" color="grey6C6B68" numberOfLines={1}>
              {line}
            </Text>
          ))}
        </View>
      </Pressable>
      {openMenuSheet && (
        <IconButton
          label={translate('ActionsMenu')}
          onPress={openMenuSheet}
          style={{ position: 'absolute', top: 30, end: 0 }}
        >
          <ThreeDotIcon width={30} height={18} color={colors.grey6C6B68} />
        </IconButton>
      )}
      {copies > 0 && (
        <Pressable
          role="button"
          onPress={copiesForSaleHandler}
          style={[
            frame,
            { borderTopWidth: isDark ? 1 : 0, borderTopColor: colors.borderBase },
            { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 44, paddingHorizontal: 12 },
          ]}
        >
          <ShoppingBagIcon color={colors.textPrimary} />
          <Text variant="F400S12" textDecorationLine="underline" flex={1}>
            {copies} {copies === 1 ? 'copy' : 'copies'} {translate('ForSale')}
          </Text>
          <Text
            variant="F400S10"
            color="lockedBlack"
            style={{ padding: 4, borderRadius: 2, backgroundColor: colors.yellow400 }}
          >
            {translate('From')}{' '}
            <Text variant="F700S12" color="lockedBlack">
              {getCurrencySymbol(price?.currency)}
              {(price?.amount ?? 0).toFixed(2)}
            </Text>
          </Text>
        </Pressable>
      )}
    </View>
  )
}
