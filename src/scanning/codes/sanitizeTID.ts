/** A TID as it is compared and stored: upper case, at most 24 digits; null when there is none. */
export function sanitizeTID(tid?: string | null) {
  if (!tid) return null
  const text = tid.trim().toUpperCase()
  if (!/^[0-9A-F]*$/.test(text)) console.log('[sanitizeTID] Invalid TID: not a hex string -> ', text)
  return text.slice(0, 24)
}
