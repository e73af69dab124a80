/*
 * Maps the settings area's route names to their screens. Four are wrapped in a stack of one
 * screen, while NetworkLogs is a plain screen.
 */
import type { RouteTable } from '@/navigation/routes'
import { About } from './About/About'
import { AppSettings } from './AppSettings/AppSettings'
import { NetworkLogs } from './NetworkLogs/NetworkLogs'
import { Profile } from './Profile/Profile'
import { Settings } from './RfidDevices/Settings'

const SettingsNavigator = { stack: { Settings: { screen: () => Settings } } }
const AppSettingsNavigator = { stack: { AppSettingsHome: { screen: () => AppSettings } } }
const ProfileNavigator = { stack: { Profile: { screen: () => Profile } } }
const AboutNavigator = { stack: { About: { screen: () => About } } }

/**
 * Using satisfies checks the table against RouteTable yet keeps the exact route names in its type.
 */
export const settingsRoutes = {
  Settings: SettingsNavigator,
  AppSettings: AppSettingsNavigator,
  Profile: ProfileNavigator,
  About: AboutNavigator,
  NetworkLogs: { screen: () => NetworkLogs },
} satisfies RouteTable
