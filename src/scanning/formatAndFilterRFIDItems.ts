import type { Gs1Fields } from '@/constants'
import { getTagKey, type RfidGroup } from './rfidProducts'

export interface RfidVariantRead {
  tag: string
  epc: string
  parsedGs1Fields: Gs1Fields
}

/**
 * A tag that a screen has taken already: its code, and on a second line what tells it from other tags of that code. The
 * screen keeps a set of them and empties it with its RFID list, so that the same tags count as new again.
 */
export type SeenRfidTag = string

/** The reads of the whole RFID list that are new since the last call; they are added to `seen`. */
export function formatAndFilterRFIDItems(items: RfidGroup[], seen: Set<SeenRfidTag>) {
  const reads: RfidVariantRead[] = []
  for (const { tag, epc, variants } of items) {
    for (const variant of variants) {
      const key = `${tag}\n${getTagKey(variant)}`
      if (seen.has(key)) continue
      seen.add(key)
      reads.push({ tag, epc, parsedGs1Fields: variant })
    }
  }
  return reads
}

/** Takes single tags out of `seen`, under whatever code they were listed. */
export function forgetRFIDItems(tags: Gs1Fields[], seen: Set<SeenRfidTag>) {
  const tagKeys = new Set(tags.map(getTagKey))
  for (const key of seen) if (tagKeys.has(key.slice(key.indexOf('\n') + 1))) seen.delete(key)
}
