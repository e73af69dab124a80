import { loadAsync } from 'expo-font'
import type { LoadFonts } from './types'

export const loadFonts: LoadFonts<number> = (fonts) =>
  Promise.all(
    Object.entries(fonts).map(([family, file]) =>
      loadAsync(family, file).catch((error) => console.log('[loadFonts]', family, error)),
    ),
  )
