import { ROUTES } from '@/constants/routes'
import { CartOutlineIcon } from '@/icons'
import { useAppSelector } from '@/state/hooks'
import { actOrOfferSignIn } from '@/components/routing/actOrOfferSignIn'
import { getItemLabel } from '@/components/buttons/getItemLabel'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { IconButton } from '@/components/buttons/IconButton'
import { openScreen } from '@/components/routing/navigate'

/** The cart as the first icon button of a header: `<CommonHeader {...useCartIcon()} />`. */
export function useCartIcon() {
  const count = useAppSelector((state) => state.getCartItem.getCartItemTotalItems)
  return {
    FirstIconLogo: CartOutlineIcon,
    firstIconBadge: count,
    firstIconLabel: getItemLabel(count, 'cart'),
    firstIconClick: () => actOrOfferSignIn(() => openScreen(ROUTES.CART_LANDING)),
  }
}

/** The cart button alone, for pages whose header is their own. */
export function CartButton({ color }: { color?: string }) {
  const colors = useThemeColors()
  const { FirstIconLogo: Icon, firstIconBadge, firstIconLabel, firstIconClick } = useCartIcon()
  return (
    <IconButton badge={firstIconBadge} label={firstIconLabel} onPress={firstIconClick}>
      <Icon color={color ?? colors.lightIconPrimary} />
    </IconButton>
  )
}
