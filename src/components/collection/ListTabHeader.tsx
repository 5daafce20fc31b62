import type { ReactNode } from 'react'
import { Pressable, View } from 'react-native'
import { getItemLabel } from '@/components/buttons/getItemLabel'
import { ListControls } from '@/components/filters/ListControls'
import { SearchInput } from '@/components/forms/SearchInput'
import { HeaderIcon } from '@/components/headers/HeaderIcon'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { Text } from '@/components/primitives/Text'
import { openScreen } from '@/components/routing/navigate'
import { ROUTES } from '@/constants/routes'
import { translate } from '@/i18n/translate'
import { CartOutlineIcon, EmailIcon } from '@/icons'

type ListTabHeaderProps = {
  title: string
  /** The small round button beside the title. */
  titleButton: { label: string; icon: ReactNode; onPress: () => void }
  cartCount?: number
  unreadCount?: number
  search: { testID: string; placeholder: string; value: string; onChangeText: (text: string) => void }
  onCancelSearch: () => void
  /** Makes way for "Cancel" while something is typed. */
  besideSearch: ReactNode
  /** The row of pills. */
  children: ReactNode
}

/** The top of the Collection and the Wantlist tab. */
export function ListTabHeader({
  title,
  titleButton,
  cartCount,
  unreadCount,
  search,
  onCancelSearch,
  besideSearch,
  children,
}: ListTabHeaderProps) {
  const colors = useThemeColors()
  return (
    <View style={{ gap: 8, paddingHorizontal: 16, paddingVertical: 8 }}>
      <View style={[row, { flexWrap: 'wrap' }]}>
        <Text variant="F700S32" accessibilityRole="header">
          {title}
        </Text>
        <Pressable
          role="button"
          aria-label={titleButton.label}
          onPress={titleButton.onPress}
          style={touchArea}
        >
          <View style={[circle, { backgroundColor: colors.defaultHoverFill }]}>{titleButton.icon}</View>
        </Pressable>
        <View style={[row, { flexGrow: 1, justifyContent: 'flex-end' }]}>
          <HeaderIcon
            Icon={CartOutlineIcon}
            Badge={cartCount}
            color={colors.textPrimary}
            label={getItemLabel(cartCount, 'cart')}
            onPress={() => openScreen(ROUTES.CART_LANDING)}
          />
          <HeaderIcon
            Icon={EmailIcon}
            Badge={unreadCount}
            color={colors.textPrimary}
            label={getItemLabel(unreadCount, 'message')}
            onPress={() => openScreen(ROUTES.MESSAGES)}
          />
        </View>
      </View>

      <ListControls style={{ gap: 8 }}>
        <View style={[row, { gap: 8 }]}>
          <SearchInput {...search} accessibilityLabel={search.placeholder} freezeIcon style={{ flex: 1 }} />
          {search.value ? (
            <Pressable role="button" onPress={onCancelSearch} style={touchArea}>
              <Text variant="F400S14" color="textPrimary" textDecorationLine="underline">
                {translate('Cancel')}
              </Text>
            </Pressable>
          ) : (
            besideSearch
          )}
        </View>
        {children}
      </ListControls>
    </View>
  )
}

const row = { flexDirection: 'row', alignItems: 'center' } as const
const centred = { alignItems: 'center', justifyContent: 'center' } as const
const touchArea = { ...centred, minWidth: 44, minHeight: 44 }
const circle = { ...centred, width: 28, height: 28, borderRadius: 14 }
