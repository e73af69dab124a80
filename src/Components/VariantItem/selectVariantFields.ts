import { createSelector } from '@reduxjs/toolkit'
import type { RootState } from '@/store'

/** The tenant's fields that a variant's card shows. */
export const selectVariantFields = createSelector([(state: RootState) => state.application.settings], (fields) =>
  (fields ?? []).filter(({ aggregate, showInApp }) => aggregate && showInApp),
)
