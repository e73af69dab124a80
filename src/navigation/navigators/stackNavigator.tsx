import { createNativeStackNavigator } from '@react-navigation/native-stack'
import type { ComponentType, ReactNode } from 'react'
import { stackRouteOf } from '@/navigation/navigate'
import type { Route, RouteTable } from '@/navigation/routes'

/** What a navigator asks for when it first draws the route. */
export function toGetComponent(name: string, route: Route) {
  if ('screen' in route) return route.screen as () => ComponentType
  for (const inner of Object.keys(route.stack)) if (inner !== name) stackRouteOf.set(inner, name)
  const Stack = stackNavigator(route.stack)
  return () => Stack
}

/** A stack that starts at the table's first route. It draws the header above each screen that has none of its own. */
export function stackNavigator(routes: RouteTable, header?: () => ReactNode) {
  const Stack = createNativeStackNavigator()
  const screens = Object.entries(routes).map(([name, route]) => (
    <Stack.Screen
      key={name}
      name={name}
      getComponent={toGetComponent(name, route)}
      options={{ headerShown: !!header && !('ownHeader' in route) }}
      initialParams={'screen' in route ? route.initialParams : undefined}
    />
  ))
  return () => <Stack.Navigator screenOptions={{ header }}>{screens}</Stack.Navigator>
}
