import { ScrollView, View } from 'react-native'
import { Button } from '@/components/buttons/Button'
import { TitleHeader } from '@/components/headers/TitleHeader'
import { Page } from '@/components/loading/Page'
import { HTMLBlock } from '@/components/markup/HTMLBlock'
import { Text } from '@/components/primitives/Text'
import { goBack, useRouteParams } from '@/components/routing/navigate'
import { ROUTES } from '@/constants/routes'
import { translate } from '@/i18n/translate'
import { colors } from '@/theme/colors'
import { salesTransactionPolicy } from '@/constants/salesTransactionPolicy'
import { darkButton, UnderlinedHeading } from './whitePageParts'

/** What the buyer agrees to by placing the order. */
export function SellerTerms() {
  const { item } = useRouteParams(ROUTES.SELLER_TERMS_CONDITION)
  return (
    <Page header={<TitleHeader title={translate('Terms')} />}>
      <ScrollView style={{ backgroundColor: colors.white }} contentContainerStyle={{ gap: 24, padding: 16 }}>
        <View style={{ gap: 12 }}>
          <UnderlinedHeading text={translate('SellerTerms')} />
          {!!item.seller.shipping && (
            <Text variant="F400S13" color="lockedBlack" lineHeight={19}>
              {item.seller.shipping}
            </Text>
          )}
        </View>
        <View style={{ gap: 12 }}>
          <UnderlinedHeading text={translate('SalesTransactionPolicy')} lineWidth={220} />
          <HTMLBlock
            html={salesTransactionPolicy}
            color="lockedBlack"
            linkStyle={{ color: colors.linkText }}
          />
        </View>
        <Button {...darkButton} label={translate('ReturnToCart')} onPress={goBack} />
      </ScrollView>
    </Page>
  )
}
