export const SUPPORTED_LOCALES = [
  { code: 'en', label: 'English', intlLocale: 'en-gb' },
  { code: 'es', label: 'Espanol', intlLocale: 'es-es' },
  { code: 'fr', label: 'Francais', intlLocale: 'fr-fr' },
  { code: 'ca', label: 'Català', intlLocale: 'ca-es' },
] as const

export const DEFAULT_INTL_LOCALE = 'en-gb'

/** Message id → text in ICU format, one flat record a language. Only a language that is used is loaded. */
export function catalogOf(code: string): Record<string, string> {
  if (code === 'es') return require('./catalogs/es.json')
  if (code === 'fr') return require('./catalogs/fr.json')
  if (code === 'ca') return require('./catalogs/ca.json')
  return require('./catalogs/en.json')
}

export const intlLocaleOf = (code: string) =>
  SUPPORTED_LOCALES.find((locale) => locale.code === code)?.intlLocale ?? DEFAULT_INTL_LOCALE
