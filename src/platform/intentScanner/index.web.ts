import { createListeners } from '../listeners'
import type { OnIntentScan } from './types'

const scans = createListeners<string>()

export const onIntentScan: OnIntentScan = scans.add
/** Plays a scan of the handheld's built-in scanner; answers whether a screen takes scans. */
export const scan = scans.tell
