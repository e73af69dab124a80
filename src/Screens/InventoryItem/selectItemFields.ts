import { createSelector } from '@reduxjs/toolkit'
import type { RootState } from '@/store'

/** The fields of an item's form: those of the item itself that the tenant shows in the app. */
export const selectItemFields = createSelector(
  ({ application }: RootState) => application.settings,
  (fields) => (fields ?? []).filter(({ showInApp, aggregate }) => showInApp && !aggregate),
)
