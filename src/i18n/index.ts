export { globalIntl, updateIntlLocale } from './globalIntl'
export { catalogOf, DEFAULT_INTL_LOCALE, intlLocaleOf, SUPPORTED_LOCALES } from './locales'
export { actionMessages, commonMessages, goHomeMessages, repeatMessages, storeMessages } from './messages'
