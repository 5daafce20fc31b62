import { Pressable, View } from 'react-native'
import { Button } from '@/components/buttons/Button'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { itemsLabel, MoneyRows } from '@/components/marketplace/MoneyRows'
import { openScreen } from '@/components/routing/navigate'
import { Text } from '@/components/primitives/Text'
import { ROUTES } from '@/constants/routes'
import { translate } from '@/i18n/translate'
import { clearInventory } from '@/state/actions/inventory'
import { useAppDispatch } from '@/state/hooks'
import type { CartItem, CartOrder } from '@/state/records'
import { formatPrice } from '@/utils/formatPrice'
import { joined } from '@/utils/joined'
import { CartItemCard } from './CartItemCard'
import { CartItemTypes, type CartItemType } from './CartItemTypes'
import { orderTotals } from './orderTotals'
import { SellerHeader } from './SellerHeader'

type ItemListingProps = {
  /** The order's place in its list, for the test ids. */
  index: number
  item: CartOrder
  type: CartItemType
  /** Draws "Proceed to checkout". */
  fromCart?: boolean
  /** Leaves out the remove buttons. */
  hideArrow?: boolean
  selectedShippingMethodIndex?: number
  sellerProfile: (userName: string) => void
  onDeletePress?: (cartItem: CartItem) => void
  onProceedToCheckOut?: () => void
}

/** One seller's order, in the cart and in the checkout. */
export function ItemListing(props: ItemListingProps) {
  const { index, item, type, fromCart, hideArrow, selectedShippingMethodIndex = 0, onDeletePress } = props
  const dispatch = useAppDispatch()
  const { seller, subtotal } = item
  const id = `cart-item-${index}`
  const cartItems = item.cart_items ?? []
  const method = item.shipping_methods?.[selectedShippingMethodIndex]
  const { total, totalConverted } = orderTotals(item, selectedShippingMethodIndex)
  const freeShipping = seller.free_shipping_status
  const minimum = Number(seller.min_order_total)
  const shown = (amount: string | undefined) => (item.isOutdated ? '…' : amount)

  const addItems = () => {
    dispatch(clearInventory())
    openScreen(ROUTES.SELLER_INVENTORY, { seller })
  }

  return (
    <View testID={id} style={{ gap: 12 }}>
      <SellerHeader
        seller={seller}
        shipsFrom={seller.ships_from}
        testID={`${id}-seller-button`}
        onPress={() => props.sellerProfile(seller.username)}
      />
      {!!freeShipping?.free_shipping_description && (
        <AddItemsNote
          text={`Free shipping on orders over ${freeShipping.formatted_free_shipping_min_order_val ?? ''}`}
          testID={`${id}-free-shipping-add-button`}
          onPress={addItems}
        />
      )}
      {cartItems.map((cartItem, place) => (
        <CartItemCard
          key={cartItem.item_id}
          item={cartItem}
          notes={seller.shipping}
          testID={`${id}-item-${place}`}
          onRemove={hideArrow ? undefined : () => onDeletePress?.(cartItem)}
        />
      ))}
      <MoneyRows
        rows={[
          { label: itemsLabel(cartItems.length), amount: shown(subtotal?.formatted) },
          {
            label: translate('Shipping'),
            amount: method ? shown(method.price?.formatted) : translate('ItemDoesNotShipToUsersLocation'),
          },
          ...(method?.tax ?? []).map((tax) => ({
            label: joined(' ', translate('Taxes'), tax.display_name && `(${tax.display_name})`),
            amount: shown(tax.price?.formatted),
          })),
        ]}
        total={{
          label: translate(type === CartItemTypes.CHECKOUT ? 'OrderTotal' : 'Subtotal'),
          amount: shown(formatPrice(total, subtotal?.curr_abbr)),
        }}
        about={
          subtotal?.converted && shown(`${formatPrice(totalConverted, subtotal.converted.curr_abbr)} total`)
        }
        isAboutItalic
      />
      {Number(subtotal?.value) < minimum && (
        <AddItemsNote
          text={`Seller has a ${formatPrice(minimum, subtotal.curr_abbr)} order minimum.`}
          testID={`${id}-min-order-add-button`}
          onPress={addItems}
        />
      )}
      {fromCart && (
        <Button
          label="Proceed to checkout"
          accessibilityLabel={`Proceed to checkout, ${seller.username}`}
          testID={`${id}-checkout-button`}
          marginVertical="zero"
          onPress={() => props.onProceedToCheckOut?.()}
        />
      )}
    </View>
  )
}

/** The whole band takes the tap: the link alone would be too small for a thumb. */
function AddItemsNote({ text, testID, onPress }: { text: string; testID: string; onPress: () => void }) {
  const colors = useThemeColors()
  return (
    <Pressable
      role="button"
      testID={testID}
      onPress={onPress}
      style={{
        minHeight: 44,
        justifyContent: 'center',
        padding: 12,
        borderRadius: 4,
        backgroundColor: colors.blueE9EEFB,
      }}
    >
      <Text variant="F400P14lh20" color="lockedBlack">
        {`${text} `}
        <Text variant="F500S14" color="lockedBlack" textDecorationLine="underline">
          {translate('AddItems')}
        </Text>
      </Text>
    </Pressable>
  )
}
