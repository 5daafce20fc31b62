import { analytics } from './analytics'
import { crashReporting } from './crashReporting'
import { performanceMonitoring } from './performance'
import { remoteConfig } from './remoteConfig'

export const analyticsInstance = analytics
export const remoteConfigInstance = remoteConfig
export const crashlyticsInstance = crashReporting
export const performanceInstance = performanceMonitoring

export type MonitoringAppSettings = { projectId: string; appId: string }

const apps: MonitoringAppSettings[] = []

/** The registration of this app with the monitoring services. */
export const monitoringApp = {
  list: (): readonly MonitoringAppSettings[] => apps,
  async initialise(settings: MonitoringAppSettings): Promise<void> {
    if (apps.length === 0) apps.push(settings)
  },
}
