import { createNativeStackNavigator } from '@react-navigation/native-stack'
import type { ComponentType, FunctionComponent, ReactNode } from 'react'
import { withDrawBoundary } from '@/Components/DrawBoundary/DrawBoundary'
import { ClearedEdges, SafeArea } from '@/Components/SafeArea/SafeArea'
import { initialParamsOf, stackRouteOf } from '@/navigation/navigate'
import type { Route, RouteTable } from '@/navigation/routes'
import { NamedColors } from '@/theme'

/** What a navigator asks for when it first draws the route. */
export function toGetComponent(name: string, route: Route) {
  if ('screen' in route) {
    let Screen: ComponentType | undefined
    return () => (Screen ??= withDrawBoundary(route.screen() as FunctionComponent))
  }
  for (const inner of Object.keys(route.stack)) if (inner !== name) stackRouteOf.set(inner, name)
  const Stack = stackNavigator(route.stack)
  return () => Stack
}

const clearedByHeader = ['top'] as const
const page = { flex: 1, backgroundColor: NamedColors.LightGray }

/** The shared header keeps a screen clear of the status bar; this keeps it clear of the navigation bar. */
const belowHeader = ({ children }: { children: ReactNode }) => (
  <ClearedEdges value={clearedByHeader}>
    <SafeArea style={page}>{children}</SafeArea>
  </ClearedEdges>
)

/** A stack that starts at the table's first route. It draws the header above each screen that has none of its own. */
export function stackNavigator(routes: RouteTable, header?: () => ReactNode) {
  const Stack = createNativeStackNavigator()
  const screens = Object.entries(routes).map(([name, route]) => {
    const headerShown = !!header && !('ownHeader' in route)
    const initialParams = 'screen' in route ? route.initialParams : undefined
    if (initialParams) initialParamsOf.set(name, initialParams)
    return (
      <Stack.Screen
        key={name}
        name={name}
        getComponent={toGetComponent(name, route)}
        options={{ headerShown }}
        layout={headerShown ? belowHeader : undefined}
        initialParams={initialParams}
      />
    )
  })
  return () => <Stack.Navigator screenOptions={{ header }}>{screens}</Stack.Navigator>
}
