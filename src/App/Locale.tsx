import { type ReactNode, useEffect, useMemo } from 'react'
import { IntlProvider } from 'react-intl'
import { catalogOf, DEFAULT_INTL_LOCALE, intlLocaleOf, updateIntlLocale } from '@/i18n'
import { setPageLanguage } from '@/platform/pageLanguage'
import { useAppSelector } from '@/store'

/** Gives every screen its texts in the language of the app settings. */
export function Locale({ children }: { children: ReactNode }) {
  const code = useAppSelector((state) => state.userSettings.appSettings.locale) || 'en'
  const intlLocale = intlLocaleOf(code)
  // Set while drawing: what the screens below format outside of components must not lag behind.
  useMemo(() => updateIntlLocale(code, intlLocale), [code, intlLocale])
  useEffect(() => setPageLanguage(code), [code])
  return (
    <IntlProvider locale={intlLocale} defaultLocale={DEFAULT_INTL_LOCALE} messages={catalogOf(code)} onError={ignore}>
      {children}
    </IntlProvider>
  )
}

// A text that a catalog lacks shows in English.
const ignore = () => {}
