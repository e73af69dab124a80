import { createIntl, createIntlCache, type IntlShape } from 'react-intl'
import { catalogOf, DEFAULT_INTL_LOCALE } from './locales'

const createFormatter = (code: string, intlLocale: string) =>
  createIntl(
    { locale: intlLocale, defaultLocale: DEFAULT_INTL_LOCALE, messages: catalogOf(code), onError: () => {} },
    createIntlCache(),
  )

let current = createFormatter('en', DEFAULT_INTL_LOCALE)

/** Switches the language of everything that is formatted outside components. */
export function updateIntlLocale(code: string, intlLocale: string) {
  current = createFormatter(code, intlLocale)
}

/** The formatter for code outside components. Keep a reference: it always speaks the language chosen last. */
export const globalIntl = new Proxy({} as IntlShape, {
  get: (_target, member: keyof IntlShape) => current[member],
})
