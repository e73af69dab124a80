import ca from './catalogs/ca.json'
import en from './catalogs/en.json'
import es from './catalogs/es.json'
import fr from './catalogs/fr.json'

export const SUPPORTED_LOCALES = [
  { code: 'en', label: 'English', intlLocale: 'en-gb' },
  { code: 'es', label: 'Espanol', intlLocale: 'es-es' },
  { code: 'fr', label: 'Francais', intlLocale: 'fr-fr' },
  { code: 'ca', label: 'Català', intlLocale: 'ca-es' },
] as const

export const DEFAULT_INTL_LOCALE = 'en-gb'

/** Message id → text in ICU format, one flat record a language. */
export const catalogs: Record<string, Record<string, string>> = { en, es, fr, ca }

export const catalogOf = (code: string) => catalogs[code] ?? en
export const intlLocaleOf = (code: string) =>
  SUPPORTED_LOCALES.find((locale) => locale.code === code)?.intlLocale ?? DEFAULT_INTL_LOCALE
