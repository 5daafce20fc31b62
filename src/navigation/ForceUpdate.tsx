import { useEffect, useState, type ReactNode } from 'react'
import { Image, Modal } from 'react-native'
import { z } from 'zod'
import { Button } from '@/components/Button'
import { LinkHelper } from '@/components/LinkHelper'
import { Text } from '@/components/Text'
import { View } from '@/components/View'
import { Images } from '@/constants/images'
import { URLs } from '@/constants/URLs'
import { translate } from '@/i18n/translate'
import { device } from '@/platform/device'
import { links } from '@/platform/links'
import { remoteConfigInstance } from '@/platform/monitoring'
import { splash } from '@/platform/splash'
import { colors } from '@/theme/colors'
import { checkVersion } from './checkVersion'

const HIDE_SPLASH_DELAY = 100

const gateRecord = z.object({
  readableVersion: z.string(),
  title: z.string().optional(),
  description: z.string().optional(),
})

/** The oldest version that the service still accepts; null when none is set or the value can't be read. */
function readGate() {
  const text = remoteConfigInstance.getText(
    device.platform === 'android' ? 'android_deprecated' : 'ios_deprecated',
  )
  try {
    return text ? gateRecord.parse(JSON.parse(text)) : null
  } catch {
    return null
  }
}

async function openStore() {
  const store = device.platform === 'android' ? URLs.androidStoreLink : URLs.iOSStoreLink
  if (await links.canOpen(store)) await LinkHelper(store)
}

/** Lets the app through, or asks for an update when its version is no longer accepted. */
export function ForceUpdate({ children }: { children: ReactNode }) {
  const [gate] = useState(readGate)

  useEffect(() => {
    if (!gate) return
    const timer = setTimeout(() => void splash.hide({ fade: true }).catch(() => {}), HIDE_SPLASH_DELAY)
    return () => clearTimeout(timer)
  }, [gate])

  const isAccepted = checkVersion(device.readableVersion, gate?.readableVersion)
  return (
    <View flex={1} style={{ backgroundColor: colors.black31312F }}>
      {isAccepted ? (
        children
      ) : (
        <Modal visible animationType="none">
          <View
            flex={1}
            alignItems="center"
            justifyContent="center"
            padding="xl"
            style={{ backgroundColor: colors.black20201F }}
          >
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
              {gate?.title ?? translate('NewDozavovIve')}
            </Text>
            <Text
              variant="F400S14"
              textAlign="center"
              marginBottom="m"
              style={{ color: colors.white, lineHeight: 20 }}
            >
              {gate?.description ?? translate('UpdateToTheLatestVersion')}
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
        </Modal>
      )}
    </View>
  )
}
