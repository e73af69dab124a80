import { createDrawerNavigator, type DrawerContentComponentProps } from '@react-navigation/drawer'
import { useDeferredValue } from 'react'
import { DrawBoundary } from '@/Components/DrawBoundary/DrawBoundary'
import { useActionName } from '@/Components/useActionName'
import { useOwedMoves } from '@/Screens/Custody/ExitProcessOrderDetails/useOwedMoves'
import { Drawer } from '@/Screens/Settings/Drawer/Drawer'
import { useBackgroundSyncService } from '@/services/sync/useBackgroundSyncService'
import { HomeNavigator } from './HomeNavigator'
import { drawerRoutes } from './routeTables'
import { toGetComponent } from './stackNavigator'

const DrawerStack = createDrawerNavigator()

const entries = Object.entries(drawerRoutes).map(([name, route]) => (
  <DrawerStack.Screen key={name} name={name} getComponent={toGetComponent(name, route)} />
))

/** The drawer is closed at first, so Home does not wait for it. */
const LateDrawer = (props: DrawerContentComponentProps) =>
  useDeferredValue(true, false) && (
    <DrawBoundary>
      <Drawer {...props} />
    </DrawBoundary>
  )

/** What a signed-in user moves in. Queued work is sent for as long as it is there. */
export function TabNavigator() {
  useBackgroundSyncService()
  useOwedMoves()
  const overlayAccessibilityLabel = useActionName()('close')
  return (
    <DrawerStack.Navigator
      drawerContent={(props) => <LateDrawer {...props} />}
      screenOptions={{ drawerPosition: 'right', drawerType: 'slide', headerShown: false, overlayAccessibilityLabel }}
    >
      <DrawerStack.Screen name="Home" component={HomeNavigator} />
      {entries}
    </DrawerStack.Navigator>
  )
}
