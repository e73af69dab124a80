// biome-ignore lint/style/noRestrictedImports: the one place where tabs are made
import { createMaterialTopTabNavigator } from '@react-navigation/material-top-tabs'
import type { ComponentProps } from 'react'
import { Platform, type ViewStyle } from 'react-native'

const { Navigator, Screen } = createMaterialTopTabNavigator()

// For a focus, a browser would scroll the hidden pages into view, tab bar and all.
const UNSCROLLABLE = Platform.select({ web: { overflow: 'clip' } as unknown as ViewStyle })

/** Pages to swipe between, each a `TopTab`. The back button belongs to the screen around them. */
export const TopTabs = (props: Omit<ComponentProps<typeof Navigator>, 'style' | 'backBehavior'>) => (
  <Navigator {...props} backBehavior="none" style={UNSCROLLABLE} />
)

export const TopTab = Screen
