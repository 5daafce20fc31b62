import { useEffect, useState, type ReactNode } from 'react'
import { z } from 'zod'
import { View } from '@/components/primitives/View'
import { device } from '@/platform/device'
import { remoteConfigInstance } from '@/platform/monitoring'
import { splash } from '@/platform/splash'
import { colors } from '@/theme/colors'
import { checkVersion } from './checkVersion'
import { UpdateRequest } from './UpdateRequest'

const HIDE_SPLASH_DELAY = 100

const parseGate = (text: string) =>
  z
    .object({
      readableVersion: z.string(),
      title: z.string().nullish(),
      description: z.string().nullish(),
    })
    .parse(JSON.parse(text))

/** The oldest version that the service still accepts; null when none is set or the value can't be read. */
function readGate() {
  const text = remoteConfigInstance.getText(
    device.platform === 'android' ? 'android_deprecated' : 'ios_deprecated',
  )
  try {
    return text ? parseGate(text) : null
  } catch {
    return null
  }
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
      {isAccepted ? children : <UpdateRequest title={gate?.title} description={gate?.description} />}
    </View>
  )
}
