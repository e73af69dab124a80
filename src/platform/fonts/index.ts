import { type FontSource, loadAsync } from 'expo-font'

/** Loads fonts by family name. Resolves also when one fails: texts then show in the system's own font. */
export async function loadFonts(fonts: Record<string, FontSource>) {
  await Promise.all(
    Object.entries(fonts).map(([family, source]) =>
      loadAsync({ [family]: source }).catch((error) => console.log('[loadFonts]', family, error)),
    ),
  )
}
