import { Image, Modal, ScrollView } from 'react-native'
import { Button } from '@/components/buttons/Button'
import { LinkHelper } from '@/components/routing/LinkHelper'
import { Text } from '@/components/primitives/Text'
import { View } from '@/components/primitives/View'
import { Images } from '@/constants/images'
import { URLs } from '@/constants/URLs'
import { translate } from '@/i18n/translate'
import { device } from '@/platform/device'
import { links } from '@/platform/links'
import { colors } from '@/theme/colors'

async function openStore() {
  const store = device.platform === 'android' ? URLs.androidStoreLink : URLs.iOSStoreLink
  if (await links.canOpen(store)) await LinkHelper(store)
}

/** Covers the whole app until it is updated. */
export function UpdateRequest({
  title,
  description,
}: {
  title?: string | null
  description?: string | null
}) {
  const heading = title || translate('NewDozavovIve')
  return (
    <Modal
      visible
      animationType="none"
      supportedOrientations={['portrait', 'landscape']}
      aria-label={heading}
    >
      {/* With large text it may be taller than the screen. */}
      <ScrollView style={{ backgroundColor: colors.black20201F }} contentContainerStyle={{ flexGrow: 1 }}>
        <View flexGrow={1} alignItems="center" justifyContent="center" padding="xl">
          <Image
            source={Images.VellomiLogo}
            style={{ width: 200, height: 100 }}
            resizeMode="contain"
            alt="Vellomi"
          />
          <Text
            variant="F500S18"
            textAlign="center"
            marginVertical="m"
            style={{ color: colors.white }}
            role="heading"
          >
            {heading}
          </Text>
          <Text
            variant="F400S14"
            textAlign="center"
            lineHeight={20}
            marginBottom="m"
            style={{ color: colors.white }}
          >
            {description || translate('UpdateToTheLatestVersion')}
          </Text>
          <Button
            label={translate('UpgradeNow')}
            onPress={openStore}
            style={{ backgroundColor: colors.white }}
            textStyle={{ color: 'black' }}
          />
          <Button
            label={translate('LearnMore')}
            style={{ backgroundColor: 'transparent', borderWidth: 1, borderColor: colors.white }}
            textStyle={{ color: colors.white }}
          />
        </View>
      </ScrollView>
    </Modal>
  )
}
