import { createMaterialTopTabNavigator } from '@react-navigation/material-top-tabs'
import { useNavigation, type NavigationProp } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { Page } from '@/components/loading/Page'
import { AuthInteractionGuard } from '@/components/routing/AuthInteractionGuard'
import { useRouteParams } from '@/components/routing/navigate'
import type { RouteParams } from '@/components/routing/routeParams'
import { ROUTES } from '@/constants/routes'
import { translate } from '@/i18n/translate'
import { Orders } from '@/screens/orders/Orders'
import { helveticaNeue } from '@/theme/fontFamily'
import { SelfInventory } from './inventory/SelfInventory'
import { SellerOffer } from './offers/SellerOffer'
import { SellerHeader } from './SellerHeader'

const tabs = [
  { name: 'Orders', component: Orders },
  { name: 'Inventory', component: SelfInventory },
  { name: 'Offers', component: SellerOffer },
] as const

const Tabs = createMaterialTopTabNavigator<Record<(typeof tabs)[number]['name'], RouteParams['ORDERS']>>()

/** The seller's home: orders, listings and offers received. */
export function Selling() {
  const colors = useThemeColors()
  const hub = useNavigation<NavigationProp<RouteParams, typeof ROUTES.SELLING>>()
  const [opened] = useState(useRouteParams(ROUTES.SELLING))
  const first = tabs.find(({ name }) => name === opened?.selectedItem) ?? tabs[0]

  // An incoming link returns to an open hub whose parameters match, so they are kept up to date: the tab in front, and
  // no item.
  useEffect(() => hub.setParams({ selectedItemId: undefined }), [hub])

  return (
    <AuthInteractionGuard>
      <Page header={<SellerHeader titleText={translate('Selling')} titleCentered />}>
        <Tabs.Navigator
          initialRouteName={first.name}
          backBehavior="none"
          style={{ backgroundColor: colors.backgroundBackground2 }}
          screenListeners={({ route }) => ({ focus: () => hub.setParams({ selectedItem: route.name }) })}
          screenOptions={{
            lazy: true,
            sceneStyle: { backgroundColor: colors.backgroundDefault },
            tabBarLabelStyle: {
              fontFamily: helveticaNeue,
              fontSize: 14,
              fontWeight: '500',
              color: colors.textPrimary,
            },
            tabBarIndicatorStyle: { backgroundColor: colors.textPrimary },
            tabBarStyle: {
              backgroundColor: colors.backgroundBackground1,
              borderBottomWidth: 1,
              borderBottomColor: colors.borderLight,
            },
          }}
        >
          {tabs.map(({ name, component }) => (
            <Tabs.Screen
              key={name}
              name={name}
              component={component}
              initialParams={{ itemId: name === opened?.selectedItem ? opened.selectedItemId : undefined }}
            />
          ))}
        </Tabs.Navigator>
      </Page>
    </AuthInteractionGuard>
  )
}
