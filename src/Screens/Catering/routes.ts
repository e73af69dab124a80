/*
 * Maps the catering route names to their screens. The keys are the names passed to navigateTo, so
 * a renamed key needs its callers changed too.
 */
import type { RouteTable } from '@/navigation/routes'
import { CatringCofimation } from './CateringConfirmation/CatringCofimation'
import { CateringDay } from './CateringDay/CateringDay'
import { CateringEvent } from './CateringEvent/CateringEvent'
import { CateringSitting } from './CateringSitting/CateringSitting'

export const cateringRoutes = {
  CateringEvent: { screen: () => CateringEvent },
  CateringDay: { screen: () => CateringDay },
  CateringSitting: { screen: () => CateringSitting },
  CateringConfirmation: { screen: () => CatringCofimation },
} satisfies RouteTable
