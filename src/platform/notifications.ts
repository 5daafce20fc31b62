import type { Notification, PermissionResponse } from 'expo-notifications'
import { appState } from './appState'
import { openKeyValueStore, type KeyValueStore } from './keyValueStore'

export type NotificationPermission = 'authorized' | 'denied' | 'undecided'
export type NotificationEvent = { type: 'press' | 'delivery'; title: string }

// The first screen needs no notification, so the package waits for the first call.
const load = () => import('expo-notifications')

let store: KeyValueStore | undefined

// Android reports the same before the app has asked and after a first refusal, so the app stores that it has asked: in
// a store of its own, since this concerns the phone and must survive a sign-out.
const questions = () => (store ??= openKeyValueStore('permissions'))

const permission = ({ granted, canAskAgain, status }: PermissionResponse): NotificationPermission => {
  if (granted) return 'authorized'
  const isAnswered = !canAskAgain || questions().contains('notifications')
  return status === 'denied' && isAnswered ? 'denied' : 'undecided'
}

const event = (type: NotificationEvent['type'], { request }: Notification): NotificationEvent => ({
  type,
  title: request.content.title ?? '',
})

/** Subscribes once the package has loaded, unless it was unsubscribed by then. */
const subscribeLater = (subscribe: (kit: Awaited<ReturnType<typeof load>>) => (() => void)[]) => {
  let isCalledOff = false
  let unsubscribes: (() => void)[] = []
  load()
    .then((kit) => {
      if (!isCalledOff) unsubscribes = subscribe(kit)
    })
    .catch(() => {})
  return () => {
    isCalledOff = true
    unsubscribes.forEach((unsubscribe) => unsubscribe())
  }
}

export const notifications = {
  permissionStatus: async (): Promise<NotificationPermission> =>
    permission(await (await load()).getPermissionsAsync()),

  async requestPermission(): Promise<NotificationPermission> {
    const answer = await (await load()).requestPermissionsAsync()
    questions().set('notifications', true)
    return permission(answer)
  },

  async show(content: { title: string; body: string }): Promise<void> {
    const kit = await load()
    const channelId = 'default'
    await kit.setNotificationChannelAsync(channelId, {
      name: 'Default Channel',
      importance: kit.AndroidImportance.HIGH,
    })
    kit.setNotificationHandler({
      handleNotification: async () => ({
        shouldPlaySound: true,
        shouldSetBadge: true,
        shouldShowBanner: true,
        shouldShowList: true,
      }),
    })
    await kit.scheduleNotificationAsync({ content: { ...content, sound: true }, trigger: { channelId } })
  },

  onForegroundEvent: (handler: (event: NotificationEvent) => void): (() => void) =>
    subscribeLater((kit) => {
      const received = kit.addNotificationReceivedListener((item) => handler(event('delivery', item)))
      const pressed = kit.addNotificationResponseReceivedListener(({ notification }) =>
        handler(event('press', notification)),
      )
      return [() => received.remove(), () => pressed.remove()]
    }),

  onBackgroundEvent: (handler: (event: NotificationEvent) => void): (() => void) =>
    subscribeLater((kit) => {
      const pressed = kit.addNotificationResponseReceivedListener(({ notification }) => {
        if (appState.current() !== 'active') handler(event('press', notification))
      })
      return [() => pressed.remove()]
    }),
}
