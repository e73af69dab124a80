/**
 * Texts of the sign-in screen, each with the id its translation is looked up by and the English
 * text that serves when there is none. The form takes its labels from here, and the hook takes
 * noServer and emailPasswordNoMatch as error texts. The asterisks are part of the labels, and the
 * test finds the fields and the button by these words, so both change together.
 */
export const messages = {
  title: { id: 'login.title', defaultMessage: 'Sign in to Pellumo' },
  emailLabel: { id: 'login.email.label', defaultMessage: 'Email address*' },
  emailPlaceholder: { id: 'login.email.placeholder', defaultMessage: 'Enter your email address' },
  emailDescription: { id: 'login.email.description', defaultMessage: 'e.g. name@example.com' },
  passwordLabel: { id: 'login.password.label', defaultMessage: 'Password*' },
  passwordPlaceholder: { id: 'login.password.placeholder', defaultMessage: 'Password' },
  tenantLabel: { id: 'login.tenant.label', defaultMessage: 'Company Name*' },
  tenantPlaceholder: { id: 'login.tenant.placeholder', defaultMessage: 'Company name' },
  tenantDescription: { id: 'login.tenant.description', defaultMessage: 'e.g. Pellumo' },
  forgotPassword: { id: 'login.forgotPassword', defaultMessage: 'Forgot Password?' },
  noServer: {
    id: 'login.noServer',
    defaultMessage: 'This app has no server address. Please contact your administrator.',
  },
  submit: { id: 'login.submit', defaultMessage: 'Sign in to Pellumo' },
  emailPasswordNoMatch: {
    id: 'login.factor1failure',
    defaultMessage: 'Email and password do not match, or incorrect tenant',
  },
}
