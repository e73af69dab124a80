/*
 * Registers the two kits screens in one stack; each entry is a function that returns the
 * component, so nothing is rendered or looked up here.
 */
import type { RouteTable } from '@/navigation/routes'
import { KitsProcessScreen } from './KitsProcess/KitsProcessScreen'
import { KitsProcessComplexInputScreen } from './KitsProcessComplexInput/KitsProcessComplexInputScreen'

export const kitsRoutes = {
  KitsProcessNavigator: {
    stack: {
      KitsProcessScreen: { screen: () => KitsProcessScreen },
      KitsProcessComplexInputScreen: { screen: () => KitsProcessComplexInputScreen },
    },
  },
} satisfies RouteTable
