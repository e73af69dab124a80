import type { FieldDefinition } from '@/constants'

/** What a form holds, by field name. A key without a value stands for a field that was emptied. */
export type FieldValues = Record<string, unknown>

export const isFilled = (value: unknown) => value !== undefined && value !== null && value !== ''

/** The values without the empty ones. */
export const keepFilled = (values: FieldValues = {}) =>
  Object.fromEntries(Object.entries(values).filter(([, value]) => isFilled(value)))

/** A field's choices written as one text, "a,b,c"; each is its own label. */
export const splitListElements = ({ listElements }: FieldDefinition) =>
  listElements?.split(',').map((element) => ({ label: element, value: element })) ?? []
