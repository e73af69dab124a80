// What the first screen waits for is asked of the device first, and goes on beside the loading of the app's code.
import { loadFonts } from '@/platform/fonts'
import { readAhead } from '@/platform/keyValue'
import { fontMap } from '@/theme/fonts'

void readAhead()

export const fontsLoaded = loadFonts(fontMap)
