import type { NotificationEvent, NotificationPermission } from './notifications'
import { subscribeTo } from './subscribeTo'

const names = { granted: 'authorized', denied: 'denied', default: 'undecided' } as const

const handlers = new Set<(event: NotificationEvent) => void>()

export const notifications = {
  permissionStatus: async (): Promise<NotificationPermission> =>
    'Notification' in window ? names[Notification.permission] : 'denied',

  requestPermission: async (): Promise<NotificationPermission> =>
    'Notification' in window ? names[await Notification.requestPermission()] : 'denied',

  async show({ title, body }: { title: string; body: string }): Promise<void> {
    const shown = new Notification(title, { body })
    const tell = (type: NotificationEvent['type']) => handlers.forEach((handler) => handler({ type, title }))
    shown.addEventListener('show', () => tell('delivery'))
    shown.addEventListener('click', () => {
      window.focus()
      tell('press')
    })
  },

  onForegroundEvent: subscribeTo(handlers),

  /** A page that is closed gets no events. */
  onBackgroundEvent:
    (_handler: (event: NotificationEvent) => void): (() => void) =>
    () => {},
}
