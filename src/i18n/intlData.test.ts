/*
 * Removes most of `Intl` to imitate an engine with number formats alone, then checks that the
 * polyfills restore plurals in each supported language.
 */
import { SUPPORTED_LOCALES } from './locales'

test('plurals and numbers come out right on an engine that brings number formats only', () => {
  const missing = ['PluralRules', 'Locale', 'ListFormat', 'DisplayNames', 'RelativeTimeFormat', 'Segmenter']
  for (const member of missing) Reflect.deleteProperty(Intl, member)
  // Loaded by `require` and not by import, because imports run first: the polyfills must find the
  // members already deleted, and the formatter must be created after them.
  require('./intlData')
  const { globalIntl, updateIntlLocale } = require('./globalIntl')
  const texts = SUPPORTED_LOCALES.map(({ code, intlLocale }) => {
    updateIntlLocale(code, intlLocale)
    // Zero separates the plural rules: French uses the singular for it, the other three the
    // plural.
    return [0, 1, 12345].map((total) => globalIntl.formatMessage({ id: 'itemDetails.history.total' }, { total }))
  })
  expect(texts).toEqual([
    ['0 entries', '1 entry', '12,345 entries'],
    ['0 entradas', '1 entrada', '12.345 entradas'],
    ['0 entrée', '1 entrée', '12\u202f345 entrées'],
    ['0 entrades', '1 entrada', '12.345 entrades'],
  ])
})
