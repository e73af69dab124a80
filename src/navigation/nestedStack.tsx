import { createNativeStackNavigator } from '@react-navigation/native-stack'
import type { ComponentType, ReactNode } from 'react'
import type { RouteName, ScreenComponent } from './routes'

/** A stack without a header, as one route of the stack or drawer around it. The first screen is where it starts. */
export function nestedStack(screens: Partial<Record<RouteName, ScreenComponent>>): () => ReactNode {
  const Stack = createNativeStackNavigator()
  return () => (
    <Stack.Navigator screenOptions={{ headerShown: false }}>
      {Object.entries(screens).map(([name, component]) => (
        <Stack.Screen key={name} name={name} component={component as ComponentType} />
      ))}
    </Stack.Navigator>
  )
}
