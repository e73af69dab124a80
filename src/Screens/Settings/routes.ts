import type { RouteTable } from '@/navigation/routes'
import { About } from './About/About'
import { AppSettings } from './AppSettings/AppSettings'
import { NetworkLogs } from './NetworkLogs/NetworkLogs'
import { Profile } from './Profile/Profile'
import { Settings } from './RfidDevices/Settings'

export const settingsRoutes = {
  Settings: { stack: { Settings: { screen: () => Settings } } },
  AppSettings: { stack: { AppSettingsHome: { screen: () => AppSettings } } },
  Profile: { stack: { Profile: { screen: () => Profile } } },
  About: { stack: { About: { screen: () => About } } },
  NetworkLogs: { screen: () => NetworkLogs },
} satisfies RouteTable
