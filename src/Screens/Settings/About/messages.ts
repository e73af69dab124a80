/**
 * Holds the react-intl descriptors for a screen's texts: the id finds the translation, and
 * defaultMessage stands in when the current locale has none.
 */
export const messages = {
  title: { id: 'navigation.about', defaultMessage: 'About' },
  company: { id: 'about.company', defaultMessage: 'Danteli Software Limited' },
  termsAndConditions: { id: 'about.termsAndConditions', defaultMessage: 'Terms & Conditions' },
  privacyPolicy: { id: 'about.privacyPolicy', defaultMessage: 'Privacy Policy' },
  version: { id: 'about.version', defaultMessage: 'Version' },
  environment: { id: 'about.environment', defaultMessage: 'Env' },
}
