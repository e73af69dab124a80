/*
 * Puts the main stack and the secondary areas side by side in a drawer that slides in from the
 * right, and runs the background sync beside them. Most entries are one-screen stacks from
 * nestedStack; NetworkLogs is mounted directly.
 */
import { createDrawerNavigator } from '@react-navigation/drawer'
import { About } from '@/Screens/About/About'
import { AppSettings } from '@/Screens/AppSettings/AppSettings'
import { DataSyncScreen } from '@/Screens/DataSync/DataSyncScreen'
import { Drawer } from '@/Screens/Drawer/Drawer'
import { NetworkLogs } from '@/Screens/NetworkLogs/NetworkLogs'
import { Profile } from '@/Screens/Profile/Profile'
import { Settings } from '@/Screens/RfidDevices/Settings'
import { useBackgroundSyncService } from '@/services/sync/useBackgroundSyncService'
import { HomeNavigator } from './HomeNavigator'
import { nestedStack } from './nestedStack'

const SettingsNavigator = nestedStack({ Settings })
/**
 * The inner route has a name of its own, AppSettingsHome, so a search by name can tell it from the
 * drawer's AppSettings entry; DataSync does the same.
 */
const AppSettingsNavigator = nestedStack({ AppSettingsHome: AppSettings })
const ProfileNavigator = nestedStack({ Profile })
const AboutNavigator = nestedStack({ About })
const DataSyncNavigator = nestedStack({ DataSyncHome: DataSyncScreen })

const DrawerStack = createDrawerNavigator()

/** What a signed-in user moves in. Queued work is sent for as long as it is there. */
export function TabNavigator() {
  // Called in the component that holds the drawer, so moving between entries does not unmount the
  // hook.
  useBackgroundSyncService()
  // Home stays the first entry because isInProcess reads route 0 of the root state as the one with
  // the menu.
  return (
    <DrawerStack.Navigator
      drawerContent={(props) => <Drawer {...props} />}
      screenOptions={{ drawerPosition: 'right', drawerType: 'slide', headerShown: false }}
    >
      <DrawerStack.Screen name="Home" component={HomeNavigator} />
      <DrawerStack.Screen name="Settings" component={SettingsNavigator} />
      <DrawerStack.Screen name="AppSettings" component={AppSettingsNavigator} />
      <DrawerStack.Screen name="Profile" component={ProfileNavigator} />
      <DrawerStack.Screen name="About" component={AboutNavigator} />
      <DrawerStack.Screen name="DataSync" component={DataSyncNavigator} />
      <DrawerStack.Screen name="NetworkLogs" component={NetworkLogs} />
    </DrawerStack.Navigator>
  )
}
