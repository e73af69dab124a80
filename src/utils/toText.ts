/** A value of the service as it is stored; a record reads as its JSON. */
export const toText = (value: unknown) =>
  value && typeof value === 'object' ? JSON.stringify(value) : String(value ?? '')
