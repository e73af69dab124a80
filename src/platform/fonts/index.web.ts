import type { LoadFonts } from './types'

/** On a slow network the app does not wait longer: the page redraws its texts when their font arrives. */
const WAIT_MS = 1500

export const loadFonts: LoadFonts<string> = (fonts) => {
  const loads = Object.entries(fonts).map(([family, address]) => {
    const font = new FontFace(family, `url("${address}")`)
    document.fonts.add(font)
    return font.load().catch((error) => console.log('[loadFonts]', family, error))
  })
  return Promise.race([Promise.all(loads), new Promise((resolve) => setTimeout(resolve, WAIT_MS))])
}
