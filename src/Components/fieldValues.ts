import { isMissing } from '@/Components/VariantItem/fieldDisplay'

export const isFilled = (value: unknown) => !isMissing(value)

/** The values by field name, without the empty ones. */
export const keepFilled = <Values extends object>(values?: Values) =>
  Object.fromEntries(Object.entries(values ?? {}).filter(([, value]) => isFilled(value))) as Values
